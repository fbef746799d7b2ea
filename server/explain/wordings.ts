import type { SixtyCycle } from "#engines/kairal/index.ts";
import type { God } from "./godsOf.ts";
import { paragraphsOf } from "./paragraphsOf.ts";

// Each ten god comes back every ten or twelve days. Its wordings take turns, so that nobody reads the same one then.

const wordingOf = (type: string, { god, tone }: God, turn: number): string => {
  const wordings = paragraphsOf("hans", type, god + tone) ?? [];
  return wordings[turn % wordings.length] ?? "";
};

/** What the stem of a pillar brings. */
export const happening = (pillar: SixtyCycle, stem: God) =>
  wordingOf("tenGodTimes", stem, Math.floor(pillar.index / 10));

/** How one feels under the branch of a pillar. */
export const mood = (pillar: SixtyCycle, branch: God) => wordingOf("tenGodMoods", branch, Math.floor(pillar.index / 6));
