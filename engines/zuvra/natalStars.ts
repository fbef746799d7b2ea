/*
 * Works out the palace of each natal star and hands name and place to `initStars`, in three groups
 * that do not depend on one another. The major stars follow from the lunar day and the class of
 * the chart, the others from year, month, hour and the positions of 命宫 and 身宫. The name lists set
 * the order of the stars, and the config picks between the rules of the schools.
 */
import type { AstrolabeParams } from "./AstrolabeParams.ts";
import type { Config } from "./Config.ts";
import { initStars, type StarPlace } from "./FunctionalStar.ts";
import * as location from "./location.ts";
import {
  ADJECTIVE_STARS,
  FIVE_ELEMENTS_NUMBERS,
  type FiveElementsFormat,
  MAJOR_STARS,
  MINOR_STARS,
  type StarName,
} from "./names.ts";
import { fixEarthlyBranchIndex, fixIndex } from "./palaceIndex.ts";
import { isYang, monthPillar, type Pillar } from "./pillar.ts";

/** Where 紫微 and 天府 stand, whom the other major stars follow. */
function getStartIndex(fiveElementClass: FiveElementsFormat, day: number) {
  const number = FIVE_ELEMENTS_NUMBERS[fiveElementClass];
  const rounds = Math.ceil(day / number);
  // The day is filled up to a multiple of the class number; an even filling moves on, an odd one
  // back. In 木三局 day 4 needs 2, so 2 - 1 + 2 = 3, which is 巳; day 5 needs 1, so 2 - 1 - 1 = 0,
  // which is 寅.
  const added = rounds * number - day;
  const ziweiIndex = fixIndex(rounds - 1 + (added % 2 === 0 ? added : -added));
  return { ziweiIndex, tianfuIndex: fixIndex(-ziweiIndex) };
}

export function getMajorStar({ fiveElementClass, lunarDate, year }: AstrolabeParams, config: Config) {
  const { ziweiIndex, tianfuIndex } = getStartIndex(fiveElementClass, lunarDate.day);
  // Must stay in step with MAJOR_STARS: the first six go by 紫微, the last eight by 天府. The sums may
  // lie outside 0 to 11.
  const places = [
    ...[0, -1, -3, -4, -5, -8].map((steps) => ziweiIndex + steps),
    ...[0, 1, 2, 3, 4, 5, 6, 10].map((steps) => tianfuIndex + steps),
  ];
  return initStars(
    MAJOR_STARS.map((name, place) => ({ name, index: places[place] as number })),
    year,
    config,
  );
}

export function getMinorStar({ year, month, timeIndex }: AstrolabeParams, config: Config) {
  const { heavenlyStem, earthlyBranch } = year;
  // Order matters: under rule 2 the 天马 of the month overwrites that of the year, while 禄存, 擎羊 and
  // 陀罗 stay with the year.
  const places = {
    ...location.getZuoYouIndex(month),
    ...location.getChangQuIndex(timeIndex),
    ...location.getKuiYueIndex(heavenlyStem, config),
    ...location.getLuYangTuoMaIndex(year),
    ...(config.tianmaRule === 2 && { 天马: location.getLuYangTuoMaIndex(monthPillar(year, month)).天马 }),
    ...location.getKongJieIndex(timeIndex),
    ...location.getHuoLingIndex(earthlyBranch, timeIndex),
  };
  return initStars(
    MINOR_STARS.map((name) => ({ name, index: places[name] })),
    year,
    config,
  );
}

export function getAdjectiveStar(params: AstrolabeParams, config: Config) {
  const { lunarDate, year, lesserYear, month, timeIndex, soulIndex, bodyIndex, isForward } = params;
  const yearIndex = fixEarthlyBranchIndex(lesserYear.earthlyBranch);
  const isExchanged = config.tianshiTianshangRule === 2 && !isForward;
  const isZhongZhou = config.algorithm === "zhongZhou";
  const { jieIndex, xunIndex } = location.getEmptyIndex(lesserYear);
  // `yearIndex` counts from 寅, so adding 2 counts from 子: in a 子 year 天才 stands in 命宫 itself. 天伤
  // at 5 is 交友 and 天使 at 7 is 疾厄, since the names run against the branches.
  const places: Partial<Record<StarName, number>> = {
    ...location.getLuanXiIndex(year.earthlyBranch),
    ...location.getMonthlyStarIndex(month),
    ...location.getDailyStarIndex(month, lunarDate.day, timeIndex),
    ...location.getTimelyStarIndex(timeIndex),
    ...location.getYearlyStarIndex(lesserYear),
    ...(isZhongZhou ? location.getZhongZhouStarIndex(lesserYear) : { 截路: jieIndex, 空亡: jieIndex + 1 }),
    天才: soulIndex + yearIndex + 2,
    天寿: bodyIndex + yearIndex + 2,
    天空: yearIndex + 1 + (config.tiankongRule === 2 ? timeIndex : 0),
    天伤: soulIndex + (isExchanged ? 7 : 5),
    天使: soulIndex + (isExchanged ? 5 : 7),
  };
  const stars: StarPlace[] = ADJECTIVE_STARS.flatMap((name) => {
    // Stars of the other school have no place and drop out, as do 截空 and 旬空, which are added
    // below. Zero is a real palace, hence the test for undefined.
    const index = places[name];
    return index === undefined ? [] : [{ name, index }];
  });
  if (isZhongZhou) stars.push(...emptyStar("截空", "副截", jieIndex, lesserYear, config));
  stars.push(...emptyStar("旬空", "副旬", xunIndex, lesserYear, config));
  return initStars(stars, year, config);
}

/** An empty star takes two neighbouring palaces, above all the one that is yang or yin as the year is. */
function emptyStar(
  name: StarName,
  displayTitle: string,
  first: number,
  year: Pillar,
  { jiekongXunkongRule }: Config,
): readonly StarPlace[] {
  const second = first + 1;
  // `first` is a yang branch. For a 甲 year 截空 has 申 and 酉, and 申 is the main one; for 乙 it has 午
  // and 未, and 未 is.
  const [main, other] = isYang(year) ? [first, second] : [second, first];
  if (jiekongXunkongRule === 2) return [{ name, index: main }];
  return [
    { name, index: main },
    { name, index: other, ...(jiekongXunkongRule !== 3 && { displayTitle }) },
  ];
}
