import { AbstractCulture } from "../culture/AbstractCulture.ts";
import { SixtyCycle } from "../sixtyCycle/SixtyCycle.ts";
import type { SolarTime } from "../solar/SolarTime.ts";
import { EightChar } from "./EightChar.ts";
import { SixtyCycleDay } from "./SixtyCycleDay.ts";
import { SixtyCycleMonth } from "./SixtyCycleMonth.ts";
import { ThreePillars } from "./ThreePillars.ts";

/** A double hour with its pillars. Year and month change at the exact moment of their solar term, the day at 23:00. */
export class SixtyCycleHour extends AbstractCulture {
  constructor(
    private readonly solarTime: SolarTime,
    private readonly day: SixtyCycleDay,
    private readonly hour: SixtyCycle,
  ) {
    super();
  }

  static fromSolarTime(solarTime: SolarTime): SixtyCycleHour {
    const solarDay = solarTime.getSolarDay();
    const day = SixtyCycle.ofDay(solarDay.getDayNumber()).next(solarTime.hour === 23 ? 1 : 0);
    return new SixtyCycleHour(
      solarTime,
      new SixtyCycleDay(solarDay, SixtyCycleMonth.fromTerm(solarTime.getTerm()), day),
      solarTime.getLunarHour().getSixtyCycle(),
    );
  }

  getSolarTime(): SolarTime {
    return this.solarTime;
  }

  /** Its date is the one of the moment, also after 23:00. */
  getSixtyCycleDay(): SixtyCycleDay {
    return this.day;
  }

  getYear(): SixtyCycle {
    return this.day.getYear();
  }

  getMonth(): SixtyCycle {
    return this.day.getMonth();
  }

  getDay(): SixtyCycle {
    return this.day.getSixtyCycle();
  }

  getSixtyCycle(): SixtyCycle {
    return this.hour;
  }

  getEightChar(): EightChar {
    return new EightChar(new ThreePillars(this.getYear(), this.getMonth(), this.getDay()), this.hour);
  }

  getName(): string {
    return `${this.hour}时`;
  }

  override toString(): string {
    return `${this.day}${this.getName()}`;
  }
}
