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
