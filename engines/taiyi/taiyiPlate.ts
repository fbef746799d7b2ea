import { luminariesAt } from "#engines/astronomy/index.ts";
import { BRANCHES, type Branch } from "#engines/calendarNames.ts";
import { TwentyEightStar } from "#engines/kairal/index.ts";
import { at, modulo } from "#engines/modulo.ts";
import { buildChuanRen, type QimenChuanRenItem } from "#engines/qimen/index.ts";
import { doorsOf, GODS, type TaiyiDoor } from "./doors.ts";
import { type Palace, SIXTEEN } from "./palaces.ts";
import { isGrowing } from "./seasons.ts";
import type { TaiyiChart } from "./taiyiChart.ts";

/** What belongs to a chart and does not stand on its board. */
export interface TaiyiPlate {
  readonly doors: readonly TaiyiDoor[];
  readonly flags: Readonly<Record<"太岁青龙旗" | "太阴黑旗" | "害气赤旗", Branch>>;
  /** Where the seven luminaries stand in the sky. */
  readonly luminaries: Readonly<Record<keyof typeof LUMINARIES, Branch>>;
  /** 日记: the golden plate, from 离 on. */
  readonly golden?: readonly { readonly trigram: string; readonly god: string; readonly door: string }[];
  /** 时记 and 分记: what stands over the branches, from 子 on. */
  readonly generals?: readonly QimenChuanRenItem[];
  /** The same: the 28 mansions as they lie around the board, from 巳 on. */
  readonly mansions?: readonly string[];
}

export function taiyiPlate(chart: TaiyiChart): TaiyiPlate {
  const { panStyle } = chart.method;
  return {
    doors: doorsOf(chart),
    flags: flagsOf(chart.accumulation),
    luminaries: luminariesOf(chart),
    ...(panStyle === 2 && { golden: goldenPlate(chart) }),
    ...((panStyle === 3 || panStyle === 4) && { generals: buildChuanRen(chart), mansions: mansionsOf(chart) }),
  };
}

const flagsOf = (count: number): TaiyiPlate["flags"] => ({
  太岁青龙旗: at(BRANCHES, count - 1),
  太阴黑旗: at(BRANCHES, 11 - Math.floor(modulo(count + 25, 36) / 3)),
  害气赤旗: at(BRANCHES, 11 - 3 * modulo(count + 1, 4)),
});

const LUMINARIES = { 日: "日", 月: "月", 辰星: "水", 太白: "金", 荧惑: "火", 岁星: "木", 填星: "土" } as const;

/** Each twelfth of the ecliptic has a branch: 戌 from the spring equinox on, then 酉, and so on back. */
function luminariesOf({ season }: TaiyiChart) {
  const longitudes = luminariesAt(season);
  const branches = Object.entries(LUMINARIES).map(([name, star]) => [
    name,
    at(BRANCHES, 10 - Math.floor(longitudes[star] / 30)),
  ]);
  return Object.fromEntries(branches) as TaiyiPlate["luminaries"];
}

/** After 夏至 all rings run the other way. */
function goldenPlate({ pillars: [, , day], currentTerm }: TaiyiChart) {
  const ring = (signs: string) => Array.from(isGrowing(currentTerm) ? signs : [...signs].reverse());
  const gods = ring("坎坤震巽中乾兑艮离");
  const doors = ring("坎艮震巽离坤兑乾");
  const first = doors.indexOf(at(ring("坎坤震巽乾兑艮离"), Math.floor(day.index / 3)));
  return Array.from("离坤兑乾坎艮震巽", (trigram) => ({
    trigram,
    god: at(GODS, gods.indexOf(trigram) - 7 - day.index),
    door: at([..."休生伤杜景死惊开"], doors.indexOf(trigram) - first),
  }));
}

/** Which one lies at 巳 in a year of 角, by the place of 始击 from 子 on. */
const AT_SI = "轸轸房氐房心箕箕斗牛虚危危室奎奎";

/** They move on by one each year, and lie against the order of the palaces. */
function mansionsOf({ spirits, lunar }: TaiyiChart): string[] {
  const { names } = TwentyEightStar;
  const first = names.indexOf(AT_SI.charAt(SIXTEEN.indexOf(spirits.始击 as Palace)));
  return names.map((_, place) => at(names, first + lunar.year + 14 - place));
}
