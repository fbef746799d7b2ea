import {
  ascendantAt,
  equinoxOfJ2000,
  type Horizon,
  type Instant,
  meridianAt,
  obliquity,
  type Place,
  placeOf,
  toDegrees,
  toRadians,
  turned,
} from "#engines/astronomy/index.ts";
import { modulo } from "#engines/modulo.ts";
import { degreesBetween, motionOf } from "./motionOf.ts";
import { STARS, type StarName } from "./names.ts";
import { remainderAt } from "./remainders.ts";
import { STEM_SCHEMES } from "./schemes.ts";
import type { Motion } from "./ZhengyuChart.ts";
import type { ZhengyuRules } from "./ZhengyuRules.ts";

/** A star before anybody asks in which palace it stands; in degrees. */
export interface SkyStar {
  readonly name: StarName;
  /** On the circle by which the chart counts: the ecliptic, or with 赤道星距 the equator. */
  readonly longitude: number;
  readonly rightAscension: number;
  readonly motion: Motion;
}

interface Moment {
  readonly instant: Instant;
  readonly horizon: Horizon;
  /** Of the birth, also for a later moment. */
  readonly isDay: boolean;
  /** When the birth was, for a later moment: in centuries from J2000. */
  readonly birth?: number;
}

/** The point that rises over a place. */
export const risingAt = (instant: Instant, horizon: Horizon, { hc }: Pick<ZhengyuRules, "hc">): number =>
  toDegrees(hc === 1 ? ascendantAt(instant, horizon) : meridianAt(instant, horizon) + Math.PI / 2);

/** All stars that a chart shows at a moment. */
export function skyOf({ instant, horizon, isDay, birth }: Moment, rules: ZhengyuRules): SkyStar[] {
  const { t } = instant;
  const tilt = obliquity(t);
  const isEcliptic = rules.hc === 1;
  // The sidereal systems see a later sky among the stars of the birth.
  const isSidereal = birth !== undefined && rules.pz >= 5 && rules.pz <= 8;
  const goneOn = isSidereal ? toDegrees(equinoxOfJ2000(t, isEcliptic) - equinoxOfJ2000(birth, isEcliptic)) : 0;

  /** A star may stand beside the circle; so many degrees are added to its place along it. */
  const star = (name: StarName, place: Place, more = 0): SkyStar => {
    const along = isEcliptic ? place : turned(place, tilt);
    const longitude = modulo(toDegrees(along.longitude) + more, 360);
    const moved = { longitude: toRadians(longitude), latitude: place.latitude };
    const rightAscension = isEcliptic ? toDegrees(turned(moved, tilt).longitude) : longitude;
    return { name, longitude, rightAscension, motion: "" };
  };
  /** A point is counted on the circle itself. */
  const point = (name: StarName, degrees: number) => {
    const onCircle = { longitude: toRadians(degrees), latitude: 0 };
    return star(name, isEcliptic ? onCircle : turned(onCircle, -tilt));
  };

  const sun = star("日", placeOf("日", t), (rules.xingdu?.[0] ?? 0) - goneOn);
  const eleven = STARS.map((name, i) => {
    const more = (rules.xingdu?.[i] ?? 0) - goneOn;
    if (name === "计" || name === "罗" || name === "孛" || name === "炁") {
      const place = remainderAt(name, t, rules);
      const isEven = name === "炁" && rules.ziqi === 0;
      return isEven ? point(name, toDegrees(place.longitude) + more) : star(name, place, more);
    }
    const place = placeOf(name, t);
    const seen = star(name, place, more);
    return { ...seen, motion: motionOf(name, place, t, degreesBetween(seen.longitude, sun.longitude)) };
  });

  const [, moon] = eleven as [SkyStar, SkyStar];
  const apogee = eleven[STARS.indexOf("孛")] as SkyStar;
  const top = turned({ longitude: meridianAt(instant, horizon), latitude: 0 }, -tilt);
  const ascendant = point("升", risingAt(instant, horizon, rules) - goneOn);
  const fortune = (moon.longitude - sun.longitude) * (rules.区分夜福点 && !isDay ? -1 : 1);
  return [
    ...eleven,
    ...(STEM_SCHEMES[rules.tianganHuayao].includes("华") ? [point("华", apogee.longitude + 180)] : []),
    ...(rules.天海冥 ? (["天", "海", "冥"] as const).map((name) => star(name, placeOf(name, t), -goneOn)) : []),
    ...(rules.升顶 ? [star("顶", top, -goneOn), ascendant] : []),
    ...(rules.福点 ? [point("福", ascendant.longitude + fortune)] : []),
  ];
}
