import type { Lunar } from "./Lunar.ts";
import { DIGIT_TEXTS } from "./texts.ts";

/** A lunar date as another calendar writes it: with the years of its own era. */
export abstract class LunarView {
  constructor(protected readonly lunar: Lunar) {}

  abstract getYear(): number;

  /** Below zero for a leap month. */
  getMonth(): number {
    return this.lunar.month;
  }

  getDay(): number {
    return this.lunar.day;
  }

  getYearInChinese(): string {
    return Array.from(String(this.getYear()), (digit) => DIGIT_TEXTS[Number(digit)]).join("");
  }

  getMonthInChinese(): string {
    return this.lunar.getMonthInChinese();
  }

  getDayInChinese(): string {
    return this.lunar.getDayInChinese();
  }

  toString(): string {
    return `${this.getYearInChinese()}年${this.getMonthInChinese()}月${this.getDayInChinese()}`;
  }

  /** Whether the date is among these, each written "month-day". A leap month never is. */
  protected isDayIn(days: ReadonlySet<string>): boolean {
    return days.has(`${this.getMonth()}-${this.getDay()}`);
  }
}
