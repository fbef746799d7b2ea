import {
  isGood,
  isHard,
  type Judged,
  type ScoreTopic,
  tenGodsIn,
  XipanRelationUtil,
  yearScore,
} from "#engines/bazi/index.ts";
import { type SixtyCycle, SixtyCycleDay, SolarDay } from "#engines/kairal/index.ts";
import { festivalOrTerm } from "./dayLabels.ts";

/** What a day means for somebody. Scores reach from 0 to 100. */
export interface DayFortune {
  readonly score: number;
  readonly cyScore: number;
  readonly qgScore: number;
  readonly syScore: number;
  /** As a whole, by the measure of years and months. */
  readonly isGood: boolean;
  readonly isHard: boolean;
  /** 甲子日，伤官为闲神，比肩为用神；… */
  readonly yunShiAnalyze: string;
  /** Where the day meets a pillar of the birth as a whole: 合到日柱. */
  readonly encounters: readonly string[];
  /** The day's festival or solar term. */
  readonly festival: string | undefined;
}

/** Nothing meets the pillar of an hour that nobody knows. */
type Born = Judged & { readonly hourUnknown?: 1 | undefined };

const AVERAGE = 60;
const BEST = 100;

export function dayFortune(dayNumber: number, self: Born): DayFortune {
  const solarDay = SolarDay.fromDayNumber(dayNumber);
  const pillars = SixtyCycleDay.fromSolarDay(solarDay);
  const [day, month] = [pillars.getSixtyCycle(), pillars.getMonth()];
  const scoreOf = (topic: ScoreTopic) => Math.min(BEST, AVERAGE + yearScore(self, day, month, topic));
  const standing = yearScore(self, day, month);
  return {
    score: AVERAGE + 2 * standing,
    isGood: isGood(standing),
    isHard: isHard(standing),
    cyScore: scoreOf("wealth"),
    qgScore: scoreOf("relationship"),
    syScore: scoreOf("career"),
    yunShiAnalyze: `${rolesLine(day, "日", self)}；${rolesLine(month, "月", self)}。`,
    encounters: encounters(day, self),
    festival: festivalOrTerm(solarDay),
  };
}

/** The ten gods of stem and branch with the roles of their elements: 甲子日，伤官为闲神，比肩为用神. */
export const rolesLine = (pillar: SixtyCycle, period: "日" | "月", self: Judged) =>
  [`${pillar}${period}`, ...tenGodsIn(pillar, self).map(({ god, role }) => `${god}为${role}`)].join("，");

/** Where the pillar of a flowing day stands, after those of the birth, the decade, the year and the month. */
const DAY = 7;
const VERBS = { 0: undefined, 1: "克冲", 2: "合" };

/** With which pillars of the birth a day clashes or combines as a whole. */
function encounters(day: SixtyCycle, { pillars, hourUnknown }: Born): string[] {
  const known = hourUnknown ? pillars.slice(0, 3) : pillars;
  const names = known.map((pillar, place): [number, string] => [place, pillar.getName()]);
  const tips = XipanRelationUtil.calculate(new Map([...names, [DAY, day.getName()]]), DAY);
  return tips.flatMap(({ kind, indices }) => (VERBS[kind] ? `${VERBS[kind]}到${"年月日时"[indices[1] ?? 0]}柱` : []));
}
