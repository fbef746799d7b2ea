import { EarthBranch, type Element } from "#engines/kairal/index.ts";
import type { FourPillars } from "../birth/fourPillars.ts";
import { BRANCH_GROUPS } from "../relations/relationTables.ts";

interface MonthGroup {
  readonly kind: "三合" | "三会";
  /** 申子辰 */
  readonly members: string;
  readonly middle: EarthBranch;
  /** What all of them are together. */
  readonly element: Element;
}

/** Three branches that stand together, the month's among them. Four branches never make two such groups. */
export function groupOfMonth(pillars: FourPillars): MonthGroup | undefined {
  const branches = pillars.map((pillar) => pillar.getEarthBranch().getName());
  const isComplete = ([members]: readonly [string, string]) =>
    members.includes(branches[1] as string) && [...members].every((member) => branches.includes(member));
  for (const kind of ["三合", "三会"] as const) {
    const [members] = BRANCH_GROUPS[kind].find(isComplete) ?? [];
    if (!members) continue;
    // The middle one of the three has the element of the whole.
    const middle = EarthBranch.fromName(members.charAt(1));
    return { kind, members, middle, element: middle.getElement() };
  }
  return undefined;
}
