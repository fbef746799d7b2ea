import { modulo } from "#engines/modulo.ts";
import type { Lunar } from "./Lunar.ts";
import { LunarUtil } from "./LunarUtil.ts";
import { JIA_ZI_TEXTS } from "./texts.ts";
import type { Yun } from "./Yun.ts";

/** Ten years of luck. Cycle 0 is the time from the birth to the first full cycle. */
export class DaYun {
  readonly startYear: number;
  readonly endYear: number;
  /** The year of birth is age 1. */
  readonly startAge: number;
  readonly endAge: number;
  readonly lunar: Lunar;

  constructor(
    readonly yun: Yun,
    readonly index: number,
    birthYear: number,
    firstYear: number,
  ) {
    this.lunar = yun.lunar;
    this.startYear = index === 0 ? birthYear : firstYear + (index - 1) * 10;
    this.endYear = firstYear + index * 10 - 1;
    this.startAge = this.startYear - birthYear + 1;
    this.endAge = this.endYear - birthYear + 1;
  }

  /** The pair that rules the cycle; "" before the first one. */
  getGanZhi(): string {
    if (this.index === 0) return "";
    const month = LunarUtil.getJiaZiIndex(this.lunar.getMonthInGanZhiExact());
    return JIA_ZI_TEXTS[modulo(month + (this.yun.forward ? this.index : -this.index), 60)] as string;
  }
}
