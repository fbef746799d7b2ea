import { DaYun } from "./DaYun.ts";
import type { Lunar } from "./Lunar.ts";
import type { Solar } from "./Solar.ts";

/** When the ten-year cycles of luck begin, counted from the birth, and which way they run through the sixty pairs. */
export class Yun {
  readonly startYear: number;
  readonly startMonth: number;
  readonly startDay: number;
  readonly startHour = 0;
  readonly forward: boolean;

  constructor(
    readonly lunar: Lunar,
    gender: number,
  ) {
    const isYangYear = lunar.yearGanIndexExact % 2 === 0;
    this.forward = isYangYear === (gender === 1);

    const birth = lunar.solar;
    const [start, end] = this.forward ? [birth, lunar.getNextJie().solar] : [lunar.getPrevJie().solar, birth];
    // Three days on the way to the jie are a year of life: a day four months, a double hour ten days.
    const doubleHours = end.subtract(start) * 12 + doubleHour(end) - doubleHour(start);
    const months = Math.floor(doubleHours / 3);
    this.startYear = Math.floor(months / 12);
    this.startMonth = months % 12;
    this.startDay = (doubleHours % 3) * 10;
  }

  getStartSolar(): Solar {
    return this.lunar.solar
      .nextYear(this.startYear)
      .nextMonth(this.startMonth)
      .nextDay(this.startDay)
      .nextHour(this.startHour);
  }

  /** The time before the first cycle and the eight cycles after it. */
  getDaYunBy(): DaYun[] {
    const birthYear = this.lunar.solar.year;
    const firstYear = this.getStartSolar().year;
    return Array.from({ length: 9 }, (_, index) => new DaYun(this, index, birthYear, firstYear));
  }
}

/** The late 子 hour ends the day here, so that it stays behind the early one of the next. */
const doubleHour = ({ hour }: Solar) => (hour === 23 ? 11 : Math.floor((hour + 1) / 2));
