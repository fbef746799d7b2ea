import { BRANCHES } from "#engines/calendarNames.ts";
import type { SixtyCycle } from "#engines/kairal/index.ts";
import { at, modulo } from "#engines/modulo.ts";
import { numbered, type Palace, SIXTEEN } from "./palaces.ts";

/** All that stand on the board, in the order in which a palace names them. */
export const SPIRITS = [
  ...(["文昌", "太岁", "合神", "计神", "始击", "定目", "君基", "臣基", "民基", "四神", "天乙", "地乙"] as const),
  ...(["直符", "飞符", "飞鸟", "天皇", "天时", "五行", "帝符", "太尊", "五福"] as const),
  ...(["主大", "主参", "客大", "客参", "定大", "定参"] as const),
  ...(["三风", "五风", "八风", "大游", "小游", "阳九", "百六", "太乙"] as const),
];
export type Spirit = (typeof SPIRITS)[number];

/** How many steps of this length a count has taken in its present round. */
const steps = (count: number, length: number, round: number) => Math.floor(modulo(count - 1, round) / length);

/** What is left of a count after whole rounds; when nothing is, after whole rounds of rounds. */
function rest(count: number, round: number): number {
  let left = count;
  while (left > 0 && left % round === 0) left /= round;
  return modulo(left, round);
}

/** So far in the ring from a palace on, and after whole rounds from 子 on. */
function walk(count: number, round: number, from: Palace): Palace | undefined {
  const left = rest(count, round);
  const start = modulo(count, round) === 0 ? 0 : SIXTEEN.indexOf(from);
  return left === 0 ? undefined : at(SIXTEEN, start + left - 1);
}

/** One of these, and after whole rounds one of the ring. */
const among = (palaces: string, count: number, round: number) =>
  (palaces.charAt(modulo(count, round) - 1) as Palace | "") || walk(count, round, "子");

/** Twelve palaces, and three counts in each. */
const inThrees = (palaces: string, count: number) => palaces.charAt(steps(count, 3, 36)) as Palace;

/** 五风 goes by nines, and at their ends by how many there were. */
function fifthWind(count: number): Palace | undefined {
  const left = rest(count, 29);
  return left === 0 ? undefined : numbered([1, 3, 5, 7, 9, 2, 4, 6, 8][(left % 9 || left / 9) - 1] as number);
}

const wind = (numbers: readonly number[], count: number) => {
  const number = numbers[rest(count, 9) - 1];
  return number === undefined ? undefined : numbered(number);
};

/** The spirits that follow from the count alone. Some have no palace at times. */
export const spiritsOfCount = (count: number) => ({
  臣基: at(BRANCHES, 6 + steps(count, 3, 36)),
  民基: at(BRANCHES, 9 + count),
  四神: inThrees("乾午艮卯中酉坤子巽午坤艮", count),
  天乙: inThrees("酉坤子巽午坤艮乾午艮卯中", count),
  地乙: inThrees("巽午坤艮乾午艮卯中酉坤子", count),
  直符: inThrees("中酉坤子巽午坤艮乾午艮卯", count),
  飞符: inThrees("巽酉酉子午乾坤艮子午卯卯", count),
  飞鸟: "坤乾子艮卯巽午坤".charAt(modulo(count, 8)) as Palace,
  天皇: modulo(count, 20) > 16 ? undefined : walk(count, 20, "申"),
  天时: walk(count, 12, "寅"),
  五行: among("乾子艮巽", count, 5),
  帝符: rest(count, 20) === 0 ? undefined : at(SIXTEEN, SIXTEEN.indexOf("戌") + rest(count, 20) - 1),
  太尊: among("子午卯", count, 4),
  五福: numbered([1, 3, 9, 7, 5][steps(count, 45, 225)] as number),
  三风: wind([7, 2, 6, 1, 3, 9, 4, 8], count),
  五风: fifthWind(count),
  八风: wind([2, 3, 4, 6, 7, 8, 9, 1], count),
  大游: numbered([7, 8, 9, 1, 2, 3, 4, 6][steps(count, 36, 288)] as number),
  小游: numbered([1, 2, 3, 4, 6, 7, 8, 9][steps(count, 3, 24)] as number),
});

/** 君基 goes by day and hour: thirty double hours in each branch. */
export const kingBase = (day: SixtyCycle, hour: SixtyCycle) =>
  at(BRANCHES, 6 + Math.floor(((day.index % 30) * 12 + (hour.index % 12)) / 30));

/** Where the two times of need stand in a lunar year. */
export function needsOfYear(year: number) {
  const place = modulo(year + 7, 24);
  return { 阳九: at(BRANCHES, year + 8), 百六: at(BRANCHES, place <= 12 ? 8 + place : place - 10) };
}
