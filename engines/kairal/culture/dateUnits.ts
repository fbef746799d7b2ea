import { AbstractCulture } from "./AbstractCulture.ts";

// A month of a calendar page makes thousands of these. `declare` leaves the fields to the assignments of the
// constructor; fields defined by the class cost ten times more, because every kind of date shares them.

export abstract class YearUnit extends AbstractCulture {
  declare readonly year: number;

  constructor(year: number) {
    super();
    this.year = year;
  }

  getYear(): number {
    return this.year;
  }
}

export abstract class MonthUnit extends YearUnit {
  declare readonly month: number;

  constructor(year: number, month: number) {
    super(year);
    this.month = month;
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
  declare readonly day: number;

  constructor(year: number, month: number, day: number) {
    super(year, month);
    this.day = day;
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
  declare readonly hour: number;
  declare readonly minute: number;
  declare readonly second: number;

  constructor(year: number, month: number, day: number, hour: number, minute: number, second: number) {
    super(year, month, day);
    this.hour = hour;
    this.minute = minute;
    this.second = second;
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
