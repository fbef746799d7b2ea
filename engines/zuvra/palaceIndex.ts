import { modulo } from "#engines/modulo.ts";
import { EARTHLY_BRANCHES, type EarthlyBranchName } from "./names.ts";

/** The palace at a place of the ring, however far round: 0 is 寅, and the others follow the branches. */
export const fixIndex = (place: number): number => modulo(place, 12);

/** The palace of a branch. */
export const fixEarthlyBranchIndex = (branch: EarthlyBranchName): number =>
  fixIndex(EARTHLY_BRANCHES.indexOf(branch) - 2);
