import { calcShuo } from "#engines/astronomy/index.ts";
import { J2000 } from "#engines/civilCalendar/index.ts";
import { remembered } from "#engines/remembered.ts";
import { MonthUnit } from "../culture/dateUnits.ts";
import { SixtyCycle } from "../sixtyCycle/SixtyCycle.ts";
import { JulianDay } from "../solar/JulianDay.ts";
import { SolarTerm } from "../solar/SolarTerm.ts";
import { LunarSeason } from "./LunarSeason.ts";
import { LunarYear } from "./LunarYear.ts";

const names = ["正月", "二月", "三月", "四月", "五月", "六月", "七月", "八月", "九月", "十月", "十一月", "十二月"];

/** Estimated new moons of a lunar year and the first days of its months, with those of the month after it. */
const monthsOfYear = remembered((year) => {
  const solstice = new SolarTerm(year, 0).cursoryJulianDay;
  const near = calcShuo(solstice);
  const eleventhMonth = near > solstice ? near - 29.53 : near;
  const before = monthsSinceSolstice(year);
  const newMoons = Array.from(
    { length: new LunarYear(year).getMonthCount() + 1 },
    (_, i) => eleventhMonth + 29.5306 * (i + before),
  );
  return { newMoons, firstDays: newMoons.map((newMoon) => calcShuo(newMoon) + J2000) };
});

/**
 * Months from the one of the winter solstice to the first of the year. From 9 to 23 the year began a month early, and
 * the leap months at the end of 23, 238 and 239 belong to changes of the year's beginning, not to the Sun.
 */
function monthsSinceSolstice(year: number): number {
  if (year >= 9 && year <= 23) return 1;
  const reform = year === 24 || year === 239 || year === 240;
  return new LunarYear(year - 1).getLeapMonth() > 10 && !reform ? 3 : 2;
}

/** A month of the lunar calendar. A leap month has the number of the month before it. */
export class LunarMonth extends MonthUnit {
  readonly leap: boolean;

  /** A negative month is the leap month of that number. */
  constructor(year: number, month: number) {
    LunarMonth.validate(year, month);
    super(year, Math.abs(month));
    this.leap = month < 0;
  }

  static fromYm(year: number, month: number): LunarMonth {
    return new LunarMonth(year, month);
  }

  static validate(year: number, month: number): void {
    LunarYear.validate(year);
    if (!Number.isInteger(month) || month === 0 || Math.abs(month) > 12)
      throw new RangeError(`illegal lunar month: ${month}`);
    if (month < 0 && -month !== new LunarYear(year).getLeapMonth())
      throw new RangeError(`illegal leap month ${month} in lunar year ${year}`);
  }

  getLunarYear(): LunarYear {
    return new LunarYear(this.year);
  }

  getMonthWithLeap(): number {
    return this.leap ? -this.month : this.month;
  }

  override getCompareIndex(): number {
    return super.getCompareIndex() + (this.leap ? 100 : 0);
  }

  getIndexInYear(): number {
    const leapMonth = this.getLunarYear().getLeapMonth();
    const afterLeapMonth = leapMonth > 0 && leapMonth < this.month;
    return this.leap || afterLeapMonth ? this.month : this.month - 1;
  }

  /** Estimated day of the new moon, counted from 2000-01-01. */
  getNewMoon(): number {
    return monthsOfYear(this.year).newMoons[this.getIndexInYear()] as number;
  }

  getFirstJulianDay(): JulianDay {
    return new JulianDay(this.getFirstDayNumber());
  }

  /** The first day as a running day number, the Julian day of its noon. */
  getFirstDayNumber(): number {
    return monthsOfYear(this.year).firstDays[this.getIndexInYear()] as number;
  }

  getDayCount(): number {
    const index = this.getIndexInYear();
    const { firstDays } = monthsOfYear(this.year);
    return (firstDays[index + 1] as number) - (firstDays[index] as number);
  }

  /** The month n months later, leap months counted. */
  next(n: number): LunarMonth {
    let year = this.getLunarYear();
    let place = this.getIndexInYear() + n;
    while (place >= year.getMonthCount()) {
      place -= year.getMonthCount();
      year = year.next(1);
    }
    while (place < 0) {
      year = year.next(-1);
      place += year.getMonthCount();
    }
    const leapMonth = year.getLeapMonth();
    if (leapMonth === 0 || place < leapMonth) return new LunarMonth(year.year, place + 1);
    return new LunarMonth(year.year, place === leapMonth ? -leapMonth : place);
  }

  getSeason(): LunarSeason {
    return new LunarSeason(this.month - 1);
  }

  getSixtyCycle(): SixtyCycle {
    return new SixtyCycle(this.year * 12 + this.month - 47);
  }

  getName(): string {
    return `${this.leap ? "闰" : ""}${names[this.month - 1]}`;
  }

  override toString(): string {
    return `${this.getLunarYear()}${this.getName()}`;
  }
}
