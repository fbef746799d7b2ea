import { modulo } from "#engines/modulo.ts";
import { AbstractKairal } from "../culture/AbstractCulture.ts";
import type { SixtyCycle } from "../sixtyCycle/SixtyCycle.ts";
import type { SolarTerm } from "../solar/SolarTerm.ts";
import { SixtyCycleYear } from "./SixtyCycleYear.ts";

/** A month that begins at a month-opening solar term. */
export class SixtyCycleMonth extends AbstractKairal {
  constructor(
    private readonly year: SixtyCycleYear,
    private readonly month: SixtyCycle,
  ) {
    super();
  }

  /** The month to which a solar term belongs. */
  static fromTerm(term: SolarTerm): SixtyCycleMonth {
    const months = Math.floor((term.year * 24 + term.index - 3) / 2);
    return new SixtyCycleYear(Math.floor(months / 12)).getFirstMonth().next(modulo(months, 12));
  }

  getSixtyCycleYear(): SixtyCycleYear {
    return this.year;
  }

  /** The pillar of the year. */
  getYear(): SixtyCycle {
    return this.year.getSixtyCycle();
  }

  getSixtyCycle(): SixtyCycle {
    return this.month;
  }

  /** 0 for the 寅 month to 11 for the 丑 month. */
  getIndexInYear(): number {
    return this.month.getEarthBranch().next(-2).index;
  }

  next(n: number): SixtyCycleMonth {
    const year = Math.trunc((this.year.year * 12 + this.getIndexInYear() + n) / 12);
    return new SixtyCycleMonth(new SixtyCycleYear(year), this.month.next(n));
  }

  getName(): string {
    return `${this.month}月`;
  }

  override toString(): string {
    return `${this.year}${this.getName()}`;
  }
}
