import type { Stage } from "#engines/bazi/index.ts";
import type { SixtyCycle } from "#engines/kairal/index.ts";
import type { God } from "./godsOf.ts";
import { paragraphsOf } from "./paragraphsOf.ts";

// Each ten god comes back every ten or twelve days. Its wordings take turns, so that nobody reads the same one then.

const wordingOf = (type: string, { god, tone }: God, turn: number): string => {
  const wordings = paragraphsOf("hans", type, god + tone) ?? [];
  return wordings[turn % wordings.length] ?? "";
};

/** What the stem of a pillar brings: work and money, so it is told to adults alone. */
export const happening = (pillar: SixtyCycle, stem: God, stage?: Stage) =>
  stage ? "" : wordingOf("tenGodTimes", stem, Math.floor(pillar.index / 10));

/** How one feels under the branch of a pillar, as long as one lives. */
export const mood = (pillar: SixtyCycle, branch: God, stage?: Stage) =>
  stage === "over" ? "" : wordingOf("tenGodMoods", branch, Math.floor(pillar.index / 6));
