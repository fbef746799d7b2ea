import { AbstractCulture } from "../culture/AbstractCulture.ts";
import { MonthUnit } from "../culture/dateUnits.ts";
import { SolarYear } from "./SolarYear.ts";

const dayCounts = [31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];

export class SolarMonth extends MonthUnit {
  constructor(year: number, month: number) {
    SolarMonth.validate(year, month);
    super(year, month);
  }

  static fromYm(year: number, month: number): SolarMonth {
    return new SolarMonth(year, month);
  }

  static validate(year: number, month: number): void {
    AbstractCulture.validateRange(month, 1, 12, "solar month");
    SolarYear.validate(year);
  }

  getSolarYear(): SolarYear {
    return new SolarYear(this.year);
  }

  /** October 1582 has 21 days: the 5th to the 14th never were. */
  getDayCount(): number {
    if (this.year === 1582 && this.month === 10) return 21;
    if (this.month === 2 && this.getSolarYear().isLeap()) return 29;
    return dayCounts[this.month - 1] as number;
  }

  getName(): string {
    return `${this.month}月`;
  }

  override toString(): string {
    return `${this.getSolarYear()}${this.getName()}`;
  }
}
