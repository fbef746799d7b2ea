import { AbstractCulture } from "./AbstractCulture.ts";

export abstract class YearUnit extends AbstractCulture {
  constructor(readonly year: number) {
    super();
  }

  getYear(): number {
    return this.year;
  }
}

export abstract class MonthUnit extends YearUnit {
  constructor(
    year: number,
    readonly month: number,
  ) {
    super(year);
  }

  getMonth(): number {
    return this.month;
  }

  /** A key that orders dates: a leap month (negative) stands right after the month of its number. */
  getCompareIndex(): number {
    return this.year * 10000 + (this.month > 0 ? 2 * this.month : 1 - 2 * this.month) * 100;
  }
}

export abstract class DayUnit extends MonthUnit {
  constructor(
    year: number,
    month: number,
    readonly day: number,
  ) {
    super(year, month);
  }

  getDay(): number {
    return this.day;
  }

  override getCompareIndex(): number {
    return super.getCompareIndex() + this.day;
  }

  isBefore(other: this): boolean {
    return this.getCompareIndex() < other.getCompareIndex();
  }

  isAfter(other: this): boolean {
    return this.getCompareIndex() > other.getCompareIndex();
  }
}

export abstract class SecondUnit extends DayUnit {
  constructor(
    year: number,
    month: number,
    day: number,
    readonly hour: number,
    readonly minute: number,
    readonly second: number,
  ) {
    super(year, month, day);
  }

  getHour(): number {
    return this.hour;
  }

  getMinute(): number {
    return this.minute;
  }

  getSecond(): number {
    return this.second;
  }

  override getCompareIndex(): number {
    return super.getCompareIndex() * 86400 + this.getSecondOfDay();
  }

  getSecondOfDay(): number {
    return this.hour * 3600 + this.minute * 60 + this.second;
  }

  static validateClock(hour: number, minute: number, second: number): void {
    AbstractCulture.validateRange(hour, 0, 23, "hour");
    AbstractCulture.validateRange(minute, 0, 59, "minute");
    AbstractCulture.validateRange(second, 0, 59, "second");
  }
}
