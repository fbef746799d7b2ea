import { Duty } from "../almanac/Duty.ts";
import { FetusDay } from "../almanac/FetusDay.ts";
import { God } from "../almanac/God.ts";
import { Taboo } from "../almanac/Taboo.ts";
import { TwelveStar } from "../almanac/TwelveStar.ts";
import { TwentyEightStar } from "../almanac/TwentyEightStar.ts";
import { AbstractCulture } from "../culture/AbstractCulture.ts";
import { LunarDay } from "../lunar/LunarDay.ts";
import { LunarHour } from "../lunar/LunarHour.ts";
import { SixtyCycle } from "../sixtyCycle/SixtyCycle.ts";
import type { SolarDay } from "../solar/SolarDay.ts";
import { SolarTime } from "../solar/SolarTime.ts";
import { EightChar, ThreePillars } from "./EightChar.ts";
import { SixtyCycleMonth } from "./SixtyCycleMonth.ts";

declare module "../lunar/LunarDay.ts" {
  interface LunarDay {
    getSixtyCycleDay(): SixtyCycleDay;
    getGods(): God[];
    getRecommends(): Taboo[];
    getAvoids(): Taboo[];
  }
}

declare module "../lunar/LunarHour.ts" {
  interface LunarHour {
    getSixtyCycleHour(): SixtyCycleHour;
  }
}

declare module "../solar/SolarTime.ts" {
  interface SolarTime {
    getSixtyCycleHour(): SixtyCycleHour;
  }
}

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
    return new SixtyCycleDay(solarDay, SixtyCycleMonth.fromTerm(solarDay.getTerm()), dayPillar(solarDay));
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

  /** The twelve double hours, the first from 23:00 of the evening before. */
  getHours(): SixtyCycleHour[] {
    const { year, month, day } = this.solarDay.next(-1);
    const first = new SolarTime(year, month, day, 23, 0, 0);
    return Array.from({ length: 12 }, (_, i) => SixtyCycleHour.fromSolarTime(first.next(i * 7200)));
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
}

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
    const day = dayPillar(solarDay).next(solarTime.hour === 23 ? 1 : 0);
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

/** 2000-01-07, day number 2451551, is 甲子. */
function dayPillar(day: SolarDay): SixtyCycle {
  return new SixtyCycle(day.getDayNumber() - 2451551);
}

LunarDay.prototype.getSixtyCycleDay = function () {
  return SixtyCycleDay.fromSolarDay(this.getSolarDay());
};

LunarDay.prototype.getGods = function () {
  return this.getSixtyCycleDay().getGods();
};

LunarDay.prototype.getRecommends = function () {
  return this.getSixtyCycleDay().getRecommends();
};

LunarDay.prototype.getAvoids = function () {
  return this.getSixtyCycleDay().getAvoids();
};

SolarTime.prototype.getSixtyCycleHour = function () {
  return SixtyCycleHour.fromSolarTime(this);
};

LunarHour.prototype.getSixtyCycleHour = function () {
  return this.getSolarTime().getSixtyCycleHour();
};
