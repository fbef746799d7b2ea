import { type Passage, passagesOn } from "../classics.ts";

/** What stands in a palace, in the words of the classics. */
export interface PalaceContent {
  readonly number: number;
  readonly stars: readonly string[];
  readonly door: string;
  readonly god: string;
  readonly earthGod: string;
  readonly heavenStems: readonly string[];
  readonly earthStems: readonly string[];
}

/** Stems of the time that are known: on the plates 甲 stands as what hides it. */
type TimeStems = { readonly [Pillar in "year" | "month" | "day" | "hour"]?: string | undefined };

/** 庚 and 丙 over a stem of the time make patterns that no list of pairs can name. */
function patternsOf({ heavenStems, earthStems }: PalaceContent, { year, month, day, hour }: TimeStems): string[] {
  const isOver = (above: string | undefined, below: string | undefined) =>
    above !== undefined && below !== undefined && heavenStems.includes(above) && earthStems.includes(below);
  const patterns: [string, boolean][] = [
    ["岁格", isOver("庚", year)],
    ["月格", isOver("庚", month)],
    ["日格", isOver("庚", day)],
    ["时格", isOver("庚", hour)],
    ["伏干格", isOver("庚", day)],
    ["飞干格", isOver(day, "庚")],
    ["悖格", [year, month, day, hour].some((stem) => isOver("丙", stem))],
  ];
  return patterns.filter(([, holds]) => holds).map(([name]) => name);
}

/** The passages that speak of a palace. */
export const palacePassages = (palace: PalaceContent, time: TimeStems): Passage[] =>
  passagesOn(
    "qimen",
    {
      palace: [palace.number],
      star: palace.stars,
      door: [palace.door],
      god: [palace.god],
      earthGod: [palace.earthGod],
      skyStem: palace.heavenStems,
      earthStem: palace.earthStems,
      pattern: patternsOf(palace, time),
    },
    "hans",
  );

/** The passages that speak of a whole chart, by its day and hour. */
export const timePassages = (dayStem: string, hourPillar: string): Passage[] =>
  passagesOn("qimen", { dayStem: [dayStem], hourPillar: [hourPillar] }, "hans");

/** 值符、天辅星、杜门；天盘癸，地盘庚。 */
export function contentText({ god, stars, door, heavenStems, earthStems }: PalaceContent): string {
  const above = [god, ...stars.map((star) => star && `${star}星`), door].filter(Boolean).join("、");
  const heaven = heavenStems.length > 0 ? `天盘${heavenStems.join("、")}，` : "";
  return `${above}${above && "；"}${heaven}地盘${earthStems.join("、")}。`;
}
