import type { Stage } from "#engines/bazi/index.ts";
import { SixtyCycleDay, SolarDay, SolarTime } from "#engines/kairal/index.ts";

/** The pillars of a birth that days are compared with. */
export interface DiscoverArchivePillars {
  readonly yearPillar: string;
  readonly monthPillar: string;
  readonly dayPillar: string;
  /** What a day suits depends on it too. */
  readonly stage?: Stage | undefined;
}

/** Which pillar of a day is compared with the same one of the birth. */
export type DiscoverRelationPillar = "year" | "month" | "day";

const pairs = (text: string) => new Set(text.split(" ").flatMap((pair) => [pair, pair.charAt(1) + pair.charAt(0)]));

// The almanac's own reading. The charts have theirs, where 戊 and 己 clash too.

const STEM_RELATIONS = new Map([
  ["五合", pairs("甲己 乙庚 丙辛 丁壬 戊癸")],
  ["相冲", pairs("甲庚 乙辛 丙壬 丁癸")],
]);
const BRANCH_RELATIONS = new Map([
  ["六合", pairs("子丑 寅亥 卯戌 辰酉 巳申 午未")],
  ["半合", pairs("申子 子辰 亥卯 卯未 寅午 午戌 巳酉 酉丑")],
  ["拱合", pairs("申辰 亥未 寅戌 巳丑")],
  ["六冲", pairs("子午 丑未 寅申 卯酉 辰戌 巳亥")],
  ["相刑", pairs("寅巳 巳申 寅申 丑戌 戌未 丑未 子卯 辰辰 午午 酉酉 亥亥")],
  ["六害", pairs("子未 丑午 寅巳 卯辰 申亥 酉戌")],
  ["六破", pairs("子酉 午卯 辰丑 未戌 寅亥 巳申")],
]);
/** What stem and branch do at once. */
const PILLAR_RELATIONS = new Map([
  ["天克地冲", ["相冲", "六冲"]],
  ["天合地合", ["五合", "六合"]],
]);

/** All relations by name: those of whole pillars, of stems and of branches. */
export const RELATIONS = {
  ganZhi: [...PILLAR_RELATIONS.keys()],
  tianGan: [...STEM_RELATIONS.keys()],
  diZhi: [...BRANCH_RELATIONS.keys()],
};

/** Whether two pillars stand in a relation. */
export function matchesRelationType(relation: string, one: string, other: string): boolean {
  const both = PILLAR_RELATIONS.get(relation);
  if (both) return both.every((each) => matchesRelationType(each, one, other));
  const stems = one.charAt(0) + other.charAt(0);
  const branches = one.charAt(1) + other.charAt(1);
  return Boolean(STEM_RELATIONS.get(relation)?.has(stems) || BRANCH_RELATIONS.get(relation)?.has(branches));
}

/** A pillar of a day. Year and month change on the date of their solar term. */
function pillarGanZhi(day: number, pillar: DiscoverRelationPillar): string {
  const pillars = SixtyCycleDay.fromSolarDay(SolarDay.fromDayNumber(day));
  if (pillar === "day") return pillars.getSixtyCycle().getName();
  return (pillar === "year" ? pillars.getYear() : pillars.getMonth()).getName();
}

/** Whether a day stands to a birth in one of these relations. */
export function matchesRelations(
  relations: Iterable<string>,
  birth: DiscoverArchivePillars,
  pillar: DiscoverRelationPillar,
  day: number,
): boolean {
  const own = birth[`${pillar}Pillar`];
  const other = pillarGanZhi(day, pillar);
  return [...relations].some((relation) => matchesRelationType(relation, own, other));
}

const BIRTHDAY = /^(\d{4})-(\d{1,2})-(\d{1,2})(?:[ T](\d{1,2}):(\d{1,2})(?::(\d{1,2}))?)?/;

/** The pillars of the date of a birth, where its chart is not known. Undefined for a text that is no solar date. */
export function pillarsFromBirthday(text: string): DiscoverArchivePillars | undefined {
  const [, year, month, day, hour = 0, minute = 0] = BIRTHDAY.exec(text.trim()) ?? [];
  try {
    const birth = SolarTime.fromYmdHms(Number(year), Number(month), Number(day), Number(hour), Number(minute), 0);
    const date = birth.getSolarDay().getDayNumber();
    return {
      yearPillar: pillarGanZhi(date, "year"),
      monthPillar: pillarGanZhi(date, "month"),
      dayPillar: pillarGanZhi(date, "day"),
    };
  } catch {
    return undefined;
  }
}
