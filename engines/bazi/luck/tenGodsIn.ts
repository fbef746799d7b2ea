import type { SixtyCycle } from "#engines/kairal/index.ts";
import type { Judged } from "./yearScore.ts";

/** A ten god, with the role that its element plays for somebody: 劫财 as 用神. */
export interface TenGodInRole {
  readonly god: string;
  readonly role: string;
}

/** Those of a pillar's stem and of its branch, which goes by its main stem. */
export function tenGodsIn(
  pillar: SixtyCycle,
  { pillars, xiJiList }: Judged,
): readonly [stem: TenGodInRole, branch: TenGodInRole] {
  const dayStem = pillars[2].getHeavenStem();
  const inRole = (stem = pillar.getHeavenStem()): TenGodInRole => ({
    god: dayStem.getTenStar(stem).getName(),
    role: xiJiList.find(({ wuXing }) => wuXing === stem.getElement().getName())?.title ?? "",
  });
  return [inRole(), inRole(pillar.getEarthBranch().getHideHeavenStemMain())];
}
