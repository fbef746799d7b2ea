import type { FourPillars } from "../birth/fourPillars.ts";
import { elementOfGroup } from "../chart/tenGodGroups.ts";

/** In which months the element that feeds a day stem feeds it no more, under the names of the settings. */
const RULES = [
  ["hanshuiNoMu", "木", "亥子丑"],
  ["shimuNoHuo", "火", "亥子丑"],
  ["dongtuNoJin", "金", "亥子丑"],
  ["lengjinNoShui", "水", "亥子丑"],
  ["fenmuNoHuo", "火", "巳午未"],
  ["liehuoNoTu", "土", "巳午未"],
  ["zaotuNoJin", "金", "巳午未戌"],
  ["cuijinNoShui", "水", "巳午未"],
] as const;

/** 1 for each rule that counts; `tiaoHou` stands above them all. */
export type SeasonalRules = Readonly<Record<"tiaoHou" | (typeof RULES)[number][0], number>>;

/** Why the 印 does not count in this chart, as 生于夏月，金不当印, or nothing when it does. */
export function lostSeal([, month, day]: FourPillars, rules: SeasonalRules): string | undefined {
  const dayStem = day.getHeavenStem();
  const branch = month.getEarthBranch().getName();
  const isLost = RULES.some(
    ([key, element, months]) =>
      rules[key] === 1 && dayStem.getElement().getName() === element && months.includes(branch),
  );
  if (rules.tiaoHou !== 1 || !isLost) return undefined;
  const season = "亥子丑".includes(branch) ? "冬" : "巳午未".includes(branch) ? "夏" : branch;
  return `生于${season}月，${elementOfGroup(dayStem, "印星")}不当印`;
}
