import type { Config } from "./Config.ts";
import { EARTHLY_BRANCHES, type EarthlyBranchName, HEAVENLY_STEMS, type HeavenlyStemName } from "./names.ts";
import { fixEarthlyBranchIndex, fixIndex } from "./palaceIndex.ts";
import type { Pillar } from "./pillar.ts";

// Where the stars stand. Each function names its stars with their palaces. Months count from 1, days of the lunar month
// too; the hour is 0 for 子.

const numberOf = (branch: EarthlyBranchName) => EARTHLY_BRANCHES.indexOf(branch);

/** So many palaces after that of a branch. */
const after = (branch: string, steps: number) => fixIndex(fixEarthlyBranchIndex(branch as EarthlyBranchName) + steps);

const inRow = (row: string, place: number) => after(row.charAt(place), 0);
const byStem = (row: string, stem: HeavenlyStemName) => inRow(row, HEAVENLY_STEMS.indexOf(stem));
const byBranch = (row: string, branch: EarthlyBranchName) => inRow(row, numberOf(branch));
/** For the branches of 申子辰, 巳酉丑, 寅午戌 and 亥卯未. */
const byTriad = (row: string, branch: EarthlyBranchName) => inRow(row, numberOf(branch) % 4);

export const getZuoYouIndex = (month: number) => ({ 左辅: after("辰", month - 1), 右弼: after("戌", 1 - month) });

export const getChangQuIndex = (hour: number) => ({ 文昌: after("戌", -hour), 文曲: after("辰", hour) });

/** In a flow the two go by its stem. */
export const getChangQuIndexByHeavenlyStem = (stem: HeavenlyStemName) => ({
  文昌: byStem("巳午申酉申酉亥子寅卯", stem),
  文曲: byStem("酉申午巳午巳卯寅子亥", stem),
});

export function getKuiYueIndex(stem: HeavenlyStemName, { tiankuiTianyueRule }: Pick<Config, "tiankuiTianyueRule">) {
  const inTigerAndHorse = stem === "辛" || (stem === "庚" && tiankuiTianyueRule >= 3);
  if (!inTigerAndHorse)
    return { 天魁: byStem("丑子亥亥丑子丑寅卯卯", stem), 天钺: byStem("未申酉酉未申未午巳巳", stem) };
  const [kui, yue] = tiankuiTianyueRule % 2 === 0 ? "午寅" : "寅午";
  return { 天魁: after(kui as string, 0), 天钺: after(yue as string, 0) };
}

export function getLuYangTuoMaIndex({ heavenlyStem: stem, earthlyBranch: branch }: Pillar) {
  const lu = byStem("寅卯巳午巳午申酉亥子", stem);
  return { 禄存: lu, 擎羊: fixIndex(lu + 1), 陀罗: fixIndex(lu - 1), 天马: byTriad("寅亥申巳", branch) };
}

export const getHuoLingIndex = (branch: EarthlyBranchName, hour: number) => ({
  火星: fixIndex(byTriad("寅卯丑酉", branch) + hour),
  铃星: fixIndex(byTriad("戌戌卯戌", branch) + hour),
});

export const getKongJieIndex = (hour: number) => ({ 地空: after("亥", -hour), 地劫: after("亥", hour) });

export function getLuanXiIndex(branch: EarthlyBranchName) {
  const luan = after("卯", -numberOf(branch));
  return { 红鸾: luan, 天喜: fixIndex(luan + 6) };
}

export const getTimelyStarIndex = (hour: number) => ({ 台辅: after("午", hour), 封诰: after("寅", hour) });

/** They go on from four stars of the month and the hour. */
export function getDailyStarIndex(month: number, day: number, hour: number) {
  const { 左辅, 右弼, 文昌, 文曲 } = { ...getZuoYouIndex(month), ...getChangQuIndex(hour) };
  return {
    三台: fixIndex(左辅 + day - 1),
    八座: fixIndex(右弼 - day + 1),
    恩光: fixIndex(文昌 + day - 2),
    天贵: fixIndex(文曲 + day - 2),
  };
}

export const getMonthlyStarIndex = (month: number) => ({
  天姚: after("丑", month - 1),
  解神: inRow("申申戌戌子子寅寅辰辰午午", month - 1),
  天巫: inRow("巳申寅亥", (month - 1) % 4),
  天月: inRow("戌巳辰寅未卯亥未寅午戌寅", month - 1),
  天刑: after("酉", month - 1),
  阴煞: inRow("寅子戌申午辰", (month - 1) % 6),
});

/** The first of the two palaces that 截空 leaves empty, and the first of those that 旬空 does. */
export const getEmptyIndex = ({ heavenlyStem: stem, earthlyBranch: branch }: Pillar) => ({
  jieIndex: byStem("申午辰寅子申午辰寅子", stem),
  xunIndex: after("戌", numberOf(branch) - HEAVENLY_STEMS.indexOf(stem)),
});

/** The lesser stars of a year that all schools have. */
export function getYearlyStarIndex({ heavenlyStem: stem, earthlyBranch: branch }: Pillar) {
  const year = numberOf(branch);
  const season = Math.floor((year + 1) / 3);
  return {
    咸池: byTriad("酉午卯子", branch),
    龙池: after("辰", year),
    凤阁: after("戌", -year),
    华盖: byTriad("辰丑戌未", branch),
    天官: byStem("未辰巳寅卯酉亥酉戌午", stem),
    天福: byStem("酉申子亥卯寅午巳午巳", stem),
    天厨: byStem("巳午子巳午申寅午酉亥", stem),
    天德: after("酉", year),
    月德: after("巳", year),
    孤辰: after("寅", season * 3),
    寡宿: after("戌", season * 3),
    蜚廉: byBranch("申酉戌巳午未寅卯辰亥子丑", branch),
    破碎: inRow("巳丑酉", year % 3),
    天哭: after("午", -year),
    天虚: after("午", year),
    年解: after("戌", -year),
  };
}

/** What 中州派 has in place of 截路 and 空亡. */
export const getZhongZhouStarIndex = ({ earthlyBranch: branch }: Pillar) => ({
  龙德: after(branch, 7),
  劫煞: byTriad("巳寅亥申", branch),
  大耗: byBranch("未午酉申亥戌丑子卯寅巳辰", branch),
});
