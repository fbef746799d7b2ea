import { type Candle, isGood, isHard, type Judged, type Luck, yearScore } from "#engines/bazi/index.ts";
import { godsOf } from "../explain/godsOf.ts";
import { atEveryAge } from "../explain/wordings.ts";
import type { StoredRecord } from "../records/StoredRecord.ts";

/** Why a year stands where it does: its ten gods with their roles, its luck, what they bring, and its months. */
export function reasonOf(candle: Candle, self: Judged, luck: Luck, record: StoredRecord): string {
  const { year, pillar, close, best, worst } = candle;
  const [stem, branch] = godsOf(pillar, self);
  const gods = `天干${pillar.getHeavenStem()}为${stem.god}、${stem.role}，地支${pillar.getEarthBranch()}为${branch.god}、${branch.role}`;
  const sentences = new Set([stem, branch].map(atEveryAge));
  const months = [
    isGood(yearScore(self, best, pillar)) && `${best}月最顺`,
    isHard(yearScore(self, worst, pillar)) && `${worst}月宜缓`,
  ].filter(Boolean);
  return [
    `${year}年${pillar}年，整体分数${close}。${gods}${luckIn(candle, luck, record)}。`,
    ...sentences,
    months.length > 0 ? `年内${months.join("，")}。` : "",
  ].join("");
}

/** The small luck counts from the pillar of the hour, which may be unknown. */
function luckIn({ year, luck: pillar }: Candle, { periods }: Luck, { hourUnknown }: StoredRecord): string {
  const isSmall = periods.find(({ endYear }) => year <= endYear)?.isSmall;
  if (isSmall && hourUnknown) return "";
  return `，行${pillar}${isSmall ? "小运" : "大运"}`;
}
