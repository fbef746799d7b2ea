import type { AstrolabeParams } from "./AstrolabeParams.ts";
import type { Config } from "./Config.ts";
import type { FunctionalStar } from "./FunctionalStar.ts";
import type { PalaceMark, PalaceName, StarName } from "./names.ts";
import type { Pillar } from "./pillar.ts";

/** One of the twelve palaces. */
export interface FunctionalPalace extends Pillar {
  readonly index: number;
  readonly name: PalaceName;
  /** 身宫 */
  readonly isBodyPalace: boolean;
  /** 来因宫: the palace with the stem of the birth's year. */
  readonly isOriginalPalace: boolean;
  readonly majorStars: readonly FunctionalStar[];
  readonly minorStars: readonly FunctionalStar[];
  readonly adjectiveStars: readonly FunctionalStar[];
  /** The gods of the four rings. */
  readonly changsheng12: StarName;
  readonly boshi12: StarName;
  readonly jiangqian12: StarName;
  readonly suiqian12: StarName;
  /** The first and the last age of its decade. */
  readonly decadalRange: readonly [start: number, end: number];
  /** The ages whose small limit (小限) is here. */
  readonly ages: readonly number[];
  /** The ages whose year has this branch. */
  readonly yearlyAges: readonly number[];
}

/** The chart of a birth. */
export interface FunctionalAstrolabe extends AstrolabeParams {
  readonly config: Config;
  /** 命主 and 身主. */
  readonly soulMaster: StarName;
  readonly bodyMaster: StarName;
  /** From 寅 on. */
  readonly palaces: readonly FunctionalPalace[];
}

/** A palace by its name. 身宫 and 来因 are each one of the twelve. */
export const getPalace = ({ palaces }: FunctionalAstrolabe, name: PalaceName | PalaceMark): FunctionalPalace =>
  palaces.find((palace) =>
    name === "身宫" ? palace.isBodyPalace : name === "来因" ? palace.isOriginalPalace : palace.name === name,
  ) as FunctionalPalace;
