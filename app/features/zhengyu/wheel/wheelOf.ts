import { centreOf } from "./centre.ts";
import { cornersOf } from "./corners.ts";
import { flowMarksOf } from "./flowMarks.ts";
import { largeWheelOf } from "./largeWheel.ts";
import type { Mark } from "./Mark.ts";
import { mansionNamesOf, mansionsOf } from "./mansions.ts";
import { palacesOf } from "./palaces.ts";
import { livesOf, periodsOf, presentOf } from "./periods.ts";
import { ringsOf } from "./rings.ts";
import { isLarge, type ShownWheel } from "./ShownWheel.ts";
import { shenshaOf } from "./shensha.ts";
import { starsOf } from "./stars.ts";

/** Whatever could be struck by a line stands over it. */
const FULL = [ringsOf, mansionsOf, presentOf, mansionNamesOf, palacesOf, shenshaOf, periodsOf];
const LARGE = [largeWheelOf, presentOf];
const BOTH = [livesOf, starsOf, flowMarksOf, centreOf, cornersOf];

/** All that stands on a wheel whatever somebody selects there, in the order in which it is painted. */
export const wheelOf = (shown: ShownWheel): readonly Mark[] =>
  [...(isLarge(shown) ? LARGE : FULL), ...BOTH].flatMap((layer) => layer(shown));
