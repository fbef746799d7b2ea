import { AbstractCulture, AbstractKairal } from "../culture/AbstractCulture.ts";
import { SixtyCycle } from "../sixtyCycle/SixtyCycle.ts";
import { SixtyCycleMonth } from "./SixtyCycleMonth.ts";

/** A year that begins at 立春. */
export class SixtyCycleYear extends AbstractKairal {
  constructor(readonly year: number) {
    AbstractCulture.validateRange(year, -1, 9999, "sixty cycle year");
    super();
  }

  static fromYear(year: number): SixtyCycleYear {
    return new SixtyCycleYear(year);
  }

  getSixtyCycle(): SixtyCycle {
    return new SixtyCycle(this.year - 4);
  }

  next(n: number): SixtyCycleYear {
    return new SixtyCycleYear(this.year + n);
  }

  getName(): string {
    return `${this.getSixtyCycle()}年`;
  }

  /** The 寅 month, which 立春 opens. */
  getFirstMonth(): SixtyCycleMonth {
    return new SixtyCycleMonth(this, new SixtyCycle(this.year * 12 - 46));
  }
}
