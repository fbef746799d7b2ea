import { fromDayNumber, J2000, toDayNumber } from "#engines/civilCalendar/index.ts";
import { AbstractKairal } from "../culture/AbstractCulture.ts";
import type { SolarDay } from "./SolarDay.ts";
import { SolarTime } from "./SolarTime.ts";
import { Week } from "./Week.ts";

/** A moment as a number of days; whole numbers are noons. */
export class JulianDay extends AbstractKairal {
  constructor(readonly day: number) {
    super();
  }

  /** The moment that lies `days` after noon of 2000-01-01. */
  static fromJ2000(days: number): JulianDay {
    return new JulianDay(days + J2000);
  }

  static fromYmdHms(year: number, month: number, day: number, hour: number, minute: number, second: number): JulianDay {
    return new JulianDay(toDayNumber(year, month, day) - 0.5 + (hour + (minute + second / 60) / 60) / 24);
  }

  getSolarTime(): SolarTime {
    const dayNumber = Math.floor(this.day + 0.5);
    const hours = (this.day + 0.5 - dayNumber) * 24;
    const hour = Math.floor(hours);
    const minutes = (hours - hour) * 60;
    const minute = Math.floor(minutes);
    const second = Math.round((minutes - minute) * 60);
    const [year, month, day] = fromDayNumber(dayNumber);
    if (second < 60) return new SolarTime(year, month, day, hour, minute, second);
    return new SolarTime(year, month, day, hour, minute, second - 60).next(60);
  }

  getSolarDay(): SolarDay {
    return this.getSolarTime().getSolarDay();
  }

  getWeek(): Week {
    return new Week(Math.floor(this.day + 0.5) + 1);
  }

  next(n: number): JulianDay {
    return new JulianDay(this.day + n);
  }

  subtract(other: JulianDay): number {
    return this.day - other.day;
  }

  getName(): string {
    return Number.isInteger(this.day) ? `${this.day}.0` : String(this.day);
  }
}
