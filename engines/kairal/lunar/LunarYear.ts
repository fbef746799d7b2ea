import { AbstractCulture } from "../culture/AbstractCulture.ts";
import { YearUnit } from "../culture/dateUnits.ts";
import { SixtyCycle } from "../sixtyCycle/SixtyCycle.ts";
import { leapMonthOf } from "./leapMonths.ts";

export class LunarYear extends YearUnit {
  constructor(year: number) {
    LunarYear.validate(year);
    super(year);
  }

  static fromYear(year: number): LunarYear {
    return new LunarYear(year);
  }

  static validate(year: number): void {
    AbstractCulture.validateRange(year, -1, 9999, "lunar year");
  }

  /** Number of the month that comes twice, 0 when none does. */
  getLeapMonth(): number {
    return leapMonthOf(this.year);
  }

  getMonthCount(): number {
    return this.getLeapMonth() > 0 ? 13 : 12;
  }

  getSixtyCycle(): SixtyCycle {
    return new SixtyCycle(this.year - 4);
  }

  next(n: number): LunarYear {
    return new LunarYear(this.year + n);
  }

  getName(): string {
    return `农历${this.getSixtyCycle()}年`;
  }
}
