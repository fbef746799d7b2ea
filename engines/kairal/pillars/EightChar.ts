import { AbstractCulture } from "../culture/AbstractCulture.ts";
import type { SixtyCycle } from "../sixtyCycle/SixtyCycle.ts";

export class ThreePillars extends AbstractCulture {
  constructor(
    private readonly year: SixtyCycle,
    private readonly month: SixtyCycle,
    private readonly day: SixtyCycle,
  ) {
    super();
  }

  getYear(): SixtyCycle {
    return this.year;
  }

  getMonth(): SixtyCycle {
    return this.month;
  }

  getDay(): SixtyCycle {
    return this.day;
  }

  getName(): string {
    return `${this.year} ${this.month} ${this.day}`;
  }
}

/** The four pillars of a birth. */
export class EightChar extends AbstractCulture {
  constructor(
    private readonly threePillars: ThreePillars,
    private readonly hour: SixtyCycle,
  ) {
    super();
  }

  getThreePillars(): ThreePillars {
    return this.threePillars;
  }

  getYear(): SixtyCycle {
    return this.threePillars.getYear();
  }

  getMonth(): SixtyCycle {
    return this.threePillars.getMonth();
  }

  getDay(): SixtyCycle {
    return this.threePillars.getDay();
  }

  getHour(): SixtyCycle {
    return this.hour;
  }

  getName(): string {
    return `${this.threePillars} ${this.hour}`;
  }
}
