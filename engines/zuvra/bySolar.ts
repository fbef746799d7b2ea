/*
 * Puts a natal chart together from parts worked out elsewhere. The parameters come first, because
 * stars, rings, names and ages are all derived from them; each of those is a list with one entry
 * for a palace, and the palaces are then built by picking the same index from every list. Index 0
 * is 寅 throughout, so a list in another order would put its entries in the wrong palaces without
 * any error.
 */
import { astrolabeParams, type Option } from "./AstrolabeParams.ts";
import { getHoroscope } from "./ages.ts";
import type { Config } from "./Config.ts";
import type { FunctionalAstrolabe, FunctionalPalace } from "./FunctionalAstrolabe.ts";
import { getLuYangTuoMaIndex } from "./location.ts";
import { BODY_MASTERS, SOUL_MASTERS } from "./masters.ts";
import { getAdjectiveStar, getMajorStar, getMinorStar } from "./natalStars.ts";
import { monthPillar } from "./pillar.ts";
import { getBoShi12, getChangSheng12, getYearly12 } from "./rings.ts";
import { type AstroType, getPalaceNames, getSoulAndBody } from "./soulAndBody.ts";

/** The chart of a birth. */
export function bySolar(option: Option, config: Config, astroType: AstroType = "heaven"): FunctionalAstrolabe {
  const params = astrolabeParams(option, config, astroType);
  const { year, month, timeIndex, soulIndex, fiveElementClass, isForward } = params;
  const names = getPalaceNames(soulIndex);
  // All three charts have 身宫 in the same palace.
  const { bodyIndex } = getSoulAndBody(month, timeIndex);
  const majorStars = getMajorStar(params, config);
  const minorStars = getMinorStar(params, config);
  const adjectiveStars = getAdjectiveStar(params, config);
  const changsheng12 = getChangSheng12(fiveElementClass, isForward);
  // The ring begins at the palace of 禄存, so it needs the stem of the year as well as the
  // direction.
  const boshi12 = getBoShi12(getLuYangTuoMaIndex(year).禄存, isForward);
  const { jiangqian12, suiqian12 } = getYearly12(params.lesserYear.earthlyBranch, config.algorithm);

  const palaces = names.map((name, index): FunctionalPalace => {
    // The cast holds as long as the lists have an entry for all twelve palaces; a shorter one
    // would give undefined here.
    const here = <Item>(list: readonly Item[]) => list[index] as Item;
    // Palaces have the pillars of the year's months, and month 1 is 寅, hence index + 1. In a 辛
    // year index 0 is 庚寅.
    const pillar = monthPillar(year, index + 1);
    return {
      index,
      name,
      ...pillar,
      isBodyPalace: index === bodyIndex,
      // The last two palaces have the stems of the first two.
      isOriginalPalace: index < 10 && pillar.heavenlyStem === year.heavenlyStem,
      majorStars: here(majorStars),
      minorStars: here(minorStars),
      adjectiveStars: here(adjectiveStars),
      changsheng12: here(changsheng12),
      boshi12: here(boshi12),
      jiangqian12: here(jiangqian12),
      suiqian12: here(suiqian12),
      ...getHoroscope(index, params),
    };
  });
  // The same step from index to month: a soulIndex of 8 is month 9, which is 戌.
  const soulBranch = monthPillar(year, soulIndex + 1).earthlyBranch;
  return {
    ...params,
    config,
    soulMaster: SOUL_MASTERS[config.mingzhuType === 2 ? year.earthlyBranch : soulBranch],
    bodyMaster: BODY_MASTERS[year.earthlyBranch],
    palaces,
  };
}
