import { fromDayNumber, isDroppedDay, lastDayOfMonth, toDayNumber } from "#engines/civilCalendar/index.ts";
import { DayUnit } from "../culture/dateUnits.ts";
import { SolarMonth } from "./SolarMonth.ts";
import { Week } from "./Week.ts";

declare module "./SolarMonth.ts" {
  interface SolarMonth {
    getFirstDay(): SolarDay;
  }
}

export class SolarDay extends DayUnit {
  constructor(year: number, month: number, day: number) {
    SolarDay.validate(year, month, day);
    super(year, month, day);
  }

  static fromYmd(year: number, month: number, day: number): SolarDay {
    return new SolarDay(year, month, day);
  }

  /** The day of a running day number, a Julian day at noon. */
  static fromDayNumber(dayNumber: number): SolarDay {
    return new SolarDay(...fromDayNumber(dayNumber));
  }

  static validate(year: number, month: number, day: number): void {
    if (day >= 1) SolarMonth.validate(year, month);
    if (!(day >= 1 && day <= lastDayOfMonth(year, month)) || isDroppedDay(year, month, day)) {
      throw new RangeError(`illegal solar day: ${year}-${month}-${day}`);
    }
  }

  getSolarMonth(): SolarMonth {
    return new SolarMonth(this.year, this.month);
  }

  getDayNumber(): number {
    return toDayNumber(this.year, this.month, this.day);
  }

  getWeek(): Week {
    return new Week(this.getDayNumber() + 1);
  }

  next(n: number): SolarDay {
    return SolarDay.fromDayNumber(this.getDayNumber() + n);
  }

  /** Days from the other day to this one. */
  subtract(other: SolarDay): number {
    return this.getDayNumber() - other.getDayNumber();
  }

  override equals(other: unknown): boolean {
    return other instanceof SolarDay && other.getCompareIndex() === this.getCompareIndex();
  }

  getName(): string {
    return `${this.day}日`;
  }

  override toString(): string {
    return `${this.getSolarMonth()}${this.getName()}`;
  }
}

SolarMonth.prototype.getFirstDay = function () {
  return new SolarDay(this.year, this.month, 1);
};
