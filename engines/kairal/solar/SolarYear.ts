import { AbstractCulture } from "../culture/AbstractCulture.ts";
import { YearUnit } from "../culture/dateUnits.ts";

export class SolarYear extends YearUnit {
  constructor(year: number) {
    SolarYear.validate(year);
    super(year);
  }

  static fromYear(year: number): SolarYear {
    return new SolarYear(year);
  }

  static validate(year: number): void {
    AbstractCulture.validateRange(year, 1, 9999, "solar year");
  }

  getName(): string {
    return `${this.year}年`;
  }
}
