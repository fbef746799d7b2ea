import type { Lunar } from "./Lunar.ts";
import { Yun } from "./Yun.ts";

/**
 * The four pillars of a birth. The day changes at midnight, yet the hour from 23:00 on already takes its stem from the
 * day to come.
 */
export class EightChar {
  readonly sect = 2;

  constructor(readonly lunar: Lunar) {}

  getYear(): string {
    return this.lunar.getYearInGanZhiExact();
  }

  getMonth(): string {
    return this.lunar.getMonthInGanZhiExact();
  }

  getDay(): string {
    return this.lunar.getDayInGanZhiExact2();
  }

  getTime(): string {
    return this.lunar.getTimeInGanZhi();
  }

  /** The luck cycles of a man (1) or a woman (any other number). */
  getYun(gender: number): Yun {
    return new Yun(this.lunar, gender);
  }

  toString(): string {
    return `${this.getYear()} ${this.getMonth()} ${this.getDay()} ${this.getTime()}`;
  }
}
