/*
 * Chooses which shensha of each branch are shown and places them in its sector of 30 degrees. The
 * lists are filtered by the settings, then laid out in an outer and an inner row, and at last
 * written as single characters. The layout is kept apart from the drawing because taps are matched
 * against the same places.
 */
import { t } from "#app/core/i18n/t.ts";
import type { ColorKey } from "#app/core/theme/colors.ts";
import { polar } from "#app/widgets/drawing/geometry.ts";
import { BRANCHES, type Branch, shownShensha } from "#engines/zhengyu/index.ts";
import { branchAngle } from "./angles.ts";
import { type Mark, write } from "./Mark.ts";
import type { ShownWheel } from "./ShownWheel.ts";

/** The shensha of a branch that the reader wants to see. */
export const natalShensha = ({ chart, settings }: ShownWheel, branch: Branch) =>
  shownShensha(chart.shensha[branch], settings.shensha);
export const flowShensha = ({ flow, settings }: ShownWheel, branch: Branch) =>
  shownShensha(flow.shensha[branch], settings.lnshensha);

/** A name on the wheel, its first character further out than the second. */
interface PlacedName {
  readonly name: string;
  /** Degrees from the end of the sector back to it. */
  readonly back: number;
  readonly row: "outer" | "inner";
  readonly size: number;
}
/**
 * The radius of the first and of the second character in each row.
 */
export const ROWS = { outer: [440, 410], inner: [370, 340] } as const;

export const shenshaOf = (shown: ShownWheel): Mark[] =>
  BRANCHES.flatMap((branch) => {
    const end = branchAngle(shown, branch) + 30;
    // At most two characters of the translated name are drawn, while the colour is looked up by
    // the untranslated one.
    return placedShensha(shown, branch).flatMap(({ name, back, row, size }) =>
      Array.from(t(name).slice(0, 2), (character, i) =>
        write(character, polar(end - back, ROWS[row][i] ?? 0), size, colorOf(shown, name)),
      ),
    );
  });

export function placedShensha(shown: ShownWheel, branch: Branch): PlacedName[] {
  const natal = natalShensha(shown, branch);
  if (!shown.showsFlow) return inTwoRows(natal);
  // With a later moment each list has one row to itself: natal names after the ninth and flowing
  // ones after the eighth are not drawn.
  const first = natal.slice(0, 9);
  const flow = flowShensha(shown, branch).slice(0, 8);
  return [
    ...evenly(first, "outer", first.length < 7 ? 24 : first.length < 9 ? 22 : 21),
    ...evenly(flow, "inner", flow.length < 8 ? 22 : 20),
  ];
}

/**
 * Each name stands in the middle of an equal share: three names are 5, 15 and 25 degrees back.
 */
const evenly = (names: readonly string[], row: PlacedName["row"], size: number): PlacedName[] =>
  names.map((name, i) => ({ name, back: (30 * (i + 0.5)) / names.length, row, size }));

/** What finds no place at the rim stands further in. */
function inTwoRows(names: readonly string[]): PlacedName[] {
  const { length } = names;
  // Twelve names put seven outside, from 1.56 degrees back in steps of 4.29, and five inside at 5,
  // 10, 15, 20 and 25. Names after the seventeenth are dropped.
  const places = length < 11 ? 6 : length < 13 ? 7 : length < 16 ? 8 : 9;
  const step = length > places ? 30 / places : 29 / length;
  const start = 30 / length / 1.6;
  const inner = Math.max(1, Math.min(length, 17) - places + 1);
  return names.slice(0, 17).map((name, i) => ({
    name,
    back: i < places ? start + i * step : ((i - places + 1) * 30) / inner,
    row: i < places ? "outer" : "inner",
    size: 24,
  }));
}

const kindColors: Readonly<Record<string, ColorKey>> = {
  吉神: "zhengyuGreen",
  凶煞: "zhengyuRed",
};

function colorOf({ settings }: ShownWheel, name: string): ColorKey {
  const kinds: { readonly enabled: 0 | 1; readonly [shensha: string]: unknown } = settings.zhengyuShenshaColorConfig;
  // Disabled colours, and names without a kind listed above, fall back to the colour of plain
  // text.
  return (kinds.enabled && kindColors[String(kinds[name])]) || "textPrimary";
}
