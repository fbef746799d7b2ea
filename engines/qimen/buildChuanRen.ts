import { TERM_NAMES } from "#engines/calendarNames.ts";
import { EarthBranch } from "#engines/kairal/index.ts";
import { modulo } from "#engines/modulo.ts";
import type { QiMenResult } from "./QiMenResult.ts";

/** What stands over one of the twelve branches around the board. */
export interface QimenChuanRenItem {
  readonly branch: string;
  /** The branch of heaven over it, and its general. */
  readonly heavenBranch: string;
  readonly general: string;
  /** 贵, 蛇, … */
  readonly noble: string;
  /** 建, 除, … */
  readonly officer: string;
}

const GENERALS = [
  ...["神后", "大吉", "功曹", "太冲", "天罡", "太乙"],
  ...["胜光", "小吉", "传送", "从魁", "河魁", "登明"],
];
const NOBLES = "贵 蛇 雀 合 勾 龙 空 虎 常 玄 阴 后".split(" ");
const OFFICERS = "建 除 满 平 定 执 破 危 成 收 开 闭".split(" ");

/** Where the noble god stands for each day stem, 甲 to 癸. */
const NOBLE_BY_DAY = "丑子亥亥丑子丑午巳巳";
const NOBLE_BY_NIGHT = "未申酉酉未申未寅卯卯";

/** 穿壬: the ring around the board, 子 to 亥. */
export function buildChuanRen({
  pillars,
  currentTerm,
}: Pick<QiMenResult, "pillars" | "currentTerm">): QimenChuanRenItem[] {
  const [, , day, { index }] = pillars;
  const hour = index % 12;
  // The general of the month stands over the hour; it changes with every second term.
  const ahead = 1 - Math.floor(TERM_NAMES.indexOf(currentTerm.name) / 2) - hour;
  const isDay = hour >= 3 && hour <= 8;
  const noble = (isDay ? NOBLE_BY_DAY : NOBLE_BY_NIGHT).charAt(day.index % 10);
  const nobleSeat = modulo(EarthBranch.names.indexOf(noble) - ahead, 12);
  const isForward = nobleSeat <= 4 || nobleSeat === 11;
  return EarthBranch.names.map((branch, seat) => {
    const heaven = modulo(seat + ahead, 12);
    return {
      branch,
      heavenBranch: EarthBranch.names[heaven] as string,
      general: GENERALS[heaven] as string,
      noble: NOBLES[modulo(isForward ? seat - nobleSeat : nobleSeat - seat, 12)] as string,
      officer: OFFICERS[modulo(seat - hour, 12)] as string,
    };
  });
}
