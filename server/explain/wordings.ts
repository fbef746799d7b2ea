import type { Stage } from "#engines/bazi/index.ts";
import type { SixtyCycle } from "#engines/kairal/index.ts";
import type { God } from "./godsOf.ts";
import { paragraphsOf } from "./paragraphsOf.ts";

// Each ten god comes back every ten or twelve days. Its wordings take turns, so that nobody reads the same one then.

const wordingOf = (type: string, { god, tone }: God, turn: number): string => {
  const wordings = paragraphsOf("hans", type, god + tone) ?? [];
  return wordings[turn % wordings.length] ?? "";
};

/** What the stem of a pillar brings to the living. */
export function happening(pillar: SixtyCycle, stem: God, stage?: Stage): string {
  if (stage === "over") return "";
  return stage === "child" ? atEveryAge(stem) : wordingOf("tenGodTimes", stem, Math.floor(pillar.index / 10));
}

/** How the living feel under the branch of a pillar. */
export const mood = (pillar: SixtyCycle, branch: God, stage?: Stage): string =>
  stage === "over" ? "" : wordingOf("tenGodMoods", branch, Math.floor(pillar.index / 6));

/** What a ten god brings, in words that suit children too. */
export const atEveryAge = (god: God): string => wordingOf("lifeCurve", god, 0);
