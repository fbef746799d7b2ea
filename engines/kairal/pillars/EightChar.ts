import { AbstractCulture } from "../culture/AbstractCulture.ts";
import type { SixtyCycle } from "../sixtyCycle/SixtyCycle.ts";
import type { ThreePillars } from "./ThreePillars.ts";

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
