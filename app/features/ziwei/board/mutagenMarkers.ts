import {
  type FunctionalPalace,
  getPalace,
  type HeavenlyStemName,
  type Mutagen,
  type StarName,
} from "#engines/zuvra/index.ts";
import type { ShownChart } from "../ShownChart.ts";

/** Whose stem transforms a star: that of 命宫, of its own palace (自化), or of the one across the board. */
export type ZiweiPalaceMutagenMarkerType = "original" | "self" | "opposite";

interface ZiweiPalaceMutagenMarker {
  readonly type: ZiweiPalaceMutagenMarkerType;
  readonly mutagen: Mutagen;
}

/** What stems of palaces make of a star in this palace. */
export function palaceMutagenMarkers(
  { chart, school, display }: ShownChart,
  { index, heavenlyStem }: FunctionalPalace,
): (star: StarName) => readonly ZiweiPalaceMutagenMarker[] {
  const stems: [ZiweiPalaceMutagenMarkerType, HeavenlyStemName | undefined][] = [];
  if (school === "飞星" && display.showFeixingMinggongSihua)
    stems.push(["original", getPalace(chart, "命宫").heavenlyStem]);
  if (school !== "三合" || display.showFeixingZihua)
    stems.push(["self", heavenlyStem], ["opposite", chart.palaces[(index + 6) % 12]?.heavenlyStem]);
  return (star) =>
    stems.flatMap(([type, stem]) => {
      const mutagen = stem && chart.config.mutagens[stem].get(star);
      return mutagen ? [{ type, mutagen }] : [];
    });
}
