import { Duty } from "../almanac/Duty.ts";
import { FetusDay } from "../almanac/FetusDay.ts";
import { God } from "../almanac/God.ts";
import { Taboo } from "../almanac/Taboo.ts";
import { TwelveStar } from "../almanac/TwelveStar.ts";
import { TwentyEightStar } from "../almanac/TwentyEightStar.ts";
import { AbstractCulture } from "../culture/AbstractCulture.ts";
import { SixtyCycle } from "../sixtyCycle/SixtyCycle.ts";
import type { SolarDay } from "../solar/SolarDay.ts";
import { SolarTime } from "../solar/SolarTime.ts";
import { SixtyCycleHour } from "./SixtyCycleHour.ts";
import { SixtyCycleMonth } from "./SixtyCycleMonth.ts";

/** A day with its pillars. Year and month change at midnight before their solar term. */
export class SixtyCycleDay extends AbstractCulture {
  constructor(
    private readonly solarDay: SolarDay,
    private readonly month: SixtyCycleMonth,
    private readonly day: SixtyCycle,
  ) {
    super();
  }

  static fromSolarDay(solarDay: SolarDay): SixtyCycleDay {
    return new SixtyCycleDay(
      solarDay,
      SixtyCycleMonth.fromTerm(solarDay.getTerm()),
      SixtyCycle.ofDay(solarDay.getDayNumber()),
    );
  }

  getSolarDay(): SolarDay {
    return this.solarDay;
  }

  getSixtyCycleMonth(): SixtyCycleMonth {
    return this.month;
  }

  getYear(): SixtyCycle {
    return this.month.getYear();
  }

  getMonth(): SixtyCycle {
    return this.month.getSixtyCycle();
  }

  getSixtyCycle(): SixtyCycle {
    return this.day;
  }

  getDuty(): Duty {
    return Duty.ofDay(this.getMonth().getEarthBranch(), this.day.getEarthBranch());
  }

  getTwelveStar(): TwelveStar {
    return TwelveStar.of(this.getMonth().getEarthBranch(), this.day.getEarthBranch());
  }

  getTwentyEightStar(): TwentyEightStar {
    return TwentyEightStar.ofDay(this.solarDay.getWeek(), this.day.getEarthBranch());
  }

  getFetusDay(): FetusDay {
    return new FetusDay(this.day);
  }

  getGods(): God[] {
    return God.getDayGods(this.getMonth(), this.day);
  }

  getRecommends(): Taboo[] {
    return Taboo.getDayRecommends(this.getMonth(), this.day);
  }

  getAvoids(): Taboo[] {
    return Taboo.getDayAvoids(this.getMonth(), this.day);
  }

  getName(): string {
    return `${this.day}日`;
  }

  override toString(): string {
    return `${this.month}${this.getName()}`;
  }

  /** The twelve double hours, the first from 23:00 of the evening before. */
  getHours(): SixtyCycleHour[] {
    const { year, month, day } = this.solarDay.next(-1);
    const first = new SolarTime(year, month, day, 23, 0, 0);
    return Array.from({ length: 12 }, (_, i) => SixtyCycleHour.fromSolarTime(first.next(i * 7200)));
  }
}
