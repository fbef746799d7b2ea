import type { SixtyCycle } from "#engines/kairal/index.ts";
import type { FourPillars } from "../birth/fourPillars.ts";
import { groupOf, type TenGodGroup } from "../chart/tenGodGroups.ts";
import type { judgementsOf } from "../judgements/judgementsOf.ts";
import { BRANCH_CLASHES, COMBINED_BRANCHES, isIn } from "../relations/relationTables.ts";

/** Somebody for whom a time is good or bad: a birth, and the roles that the elements play in it. */
export interface Judged {
  readonly pillars: FourPillars;
  /** 0 male, 1 female. */
  readonly gender: number;
  readonly xiJiList: ReturnType<typeof judgementsOf>["xiJiList"];
}

/** What a score may be about. */
export type ScoreTopic = "wealth" | "relationship" | "career";

const POINTS: Readonly<Record<string, number>> = { 用神: 2, 喜神: 1, 闲神: 0, 仇神: -1, 忌神: -2 };

/** The ten gods that speak of a topic. */
function groupsOf(topic: ScoreTopic | undefined, gender: number): readonly TenGodGroup[] {
  if (topic === "wealth") return ["财星", "食伤"];
  if (topic === "career") return ["官杀", "印星"];
  if (topic === "relationship") return [gender === 1 ? "官杀" : "财星"];
  return [];
}

/** The roles of a pillar's stem and branch in points; what belongs to the given ten gods counts doubly. */
export const rolePoints = (
  { pillars, xiJiList }: Judged,
  pillar: SixtyCycle,
  doubled: readonly TenGodGroup[] = [],
): number =>
  [pillar.getHeavenStem(), pillar.getEarthBranch()]
    .map((each) => each.getElement())
    .map((element) => {
      const role = xiJiList.find(({ wuXing }) => wuXing === element.getName())?.title ?? "";
      const isDoubled = doubled.length > 0 && doubled.includes(groupOf(pillars[2].getHeavenStem(), element));
      return (POINTS[role] ?? 0) * (isDoubled ? 2 : 1);
    })
    .reduce((sum, points) => sum + points, 0);

/**
 * How good a year of a decade of luck is, or in the same way a day of its month. The elements of the year's pillar
 * count by their roles three times, those of the luck's twice, and what speaks of the topic doubly.
 */
export function yearScore(self: Judged, year: SixtyCycle, luck: SixtyCycle, topic?: ScoreTopic): number {
  const doubled = groupsOf(topic, self.gender);
  const score = 3 * rolePoints(self, year, doubled) + 2 * rolePoints(self, luck, doubled);
  return topic === "relationship" ? score + encounter(year, self.pillars[2]) : score;
}

/** The branch of the birth's day stands for the partner. */
function encounter(year: SixtyCycle, day: SixtyCycle): number {
  const [one, other] = [year.getEarthBranch().getName(), day.getEarthBranch().getName()];
  if (isIn(one, other, COMBINED_BRANCHES)) return 6;
  return isIn(one, other, BRANCH_CLASHES) ? -6 : 0;
}
