import { daysOfMonth } from "#engines/civilCalendar/index.ts";
import { AbstractCulture } from "../culture/AbstractCulture.ts";
import { MonthUnit } from "../culture/dateUnits.ts";
import { SolarDay } from "./SolarDay.ts";
import { SolarYear } from "./SolarYear.ts";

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

  getDayCount(): number {
    return daysOfMonth(this.year, this.month);
  }

  getName(): string {
    return `${this.month}月`;
  }

  override toString(): string {
    return `${this.getSolarYear()}${this.getName()}`;
  }

  getFirstDay(): SolarDay {
    return new SolarDay(this.year, this.month, 1);
  }
}
