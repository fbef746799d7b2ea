import {
  daysOfMonth,
  fromDayNumber,
  isDroppedDay,
  lastDayOfMonth,
  toDayNumber,
  twoDigits,
} from "#engines/civilCalendar/index.ts";
import { modulo } from "#engines/modulo.ts";
import { Lunar } from "./Lunar.ts";
import { SolarMonth } from "./SolarMonth.ts";
import { refuseDroppedDay, SolarUtil } from "./SolarUtil.ts";
import { SOLAR_FESTIVALS, SOLAR_OTHER_FESTIVALS, SOLAR_WEEK_FESTIVALS } from "./solarFestivals.ts";

/** What `Solar.fromDate` reads of the platform's own date-time. */
export interface LocalDateTime {
  getFullYear(): number;
  getMonth(): number;
  getDate(): number;
  getHours(): number;
  getMinutes(): number;
  getSeconds(): number;
}

/** Each sign with the last day (month × 100 + day) that it holds. */
const SIGNS: readonly (readonly [last: number, name: string])[] = [
  [119, "摩羯"],
  [218, "水瓶"],
  [320, "双鱼"],
  [419, "白羊"],
  [520, "金牛"],
  [621, "双子"],
  [722, "巨蟹"],
  [822, "狮子"],
  [922, "处女"],
  [1023, "天秤"],
  [1122, "天蝎"],
  [1221, "射手"],
  [1231, "摩羯"],
];

/** A date and time of the civil calendar: Julian up to 1582-10-04, Gregorian from 1582-10-15 on. */
export class Solar {
  /** The Julian day at noon of the date. */
  readonly dayNumber: number;

  private constructor(
    readonly year: number,
    readonly month: number,
    readonly day: number,
    readonly hour: number,
    readonly minute: number,
    readonly second: number,
  ) {
    this.dayNumber = toDayNumber(year, month, day);
  }

  static fromYmdHms(year: number, month: number, day: number, hour: number, minute: number, second: number): Solar {
    refuseDroppedDay(year, month, day);
    if (!(month >= 1 && month <= 12)) throw new RangeError(`wrong month ${month}`);
    if (!(day >= 1)) throw new RangeError(`wrong day ${day}`);
    if (day > lastDayOfMonth(year, month)) {
      throw new RangeError(`only ${daysOfMonth(year, month)} days in solar year ${year} month ${month}`);
    }
    if (!(hour >= 0 && hour <= 23)) throw new RangeError(`wrong hour ${hour}`);
    if (!(minute >= 0 && minute <= 59)) throw new RangeError(`wrong minute ${minute}`);
    if (!(second >= 0 && second <= 59)) throw new RangeError(`wrong second ${second}`);
    if (![year, month, day, hour, minute, second].every(Number.isInteger)) {
      throw new RangeError(`only whole numbers make a date: ${year}-${month}-${day} ${hour}:${minute}:${second}`);
    }
    return new Solar(year, month, day, hour, minute, second);
  }

  static fromYmd(year: number, month: number, day: number): Solar {
    return Solar.fromYmdHms(year, month, day, 0, 0, 0);
  }

  static fromDate(date: LocalDateTime): Solar {
    return new Solar(
      date.getFullYear(),
      date.getMonth() + 1,
      date.getDate(),
      date.getHours(),
      date.getMinutes(),
      date.getSeconds(),
    );
  }

  static fromJulianDay(julianDay: number): Solar {
    const dayNumber = Math.floor(julianDay + 0.5);
    const second = Math.round((julianDay + 0.5 - dayNumber) * 86400);
    return second < 86400 ? Solar.fromDayNumber(dayNumber, second) : Solar.fromDayNumber(dayNumber + 1, 0);
  }

  private static fromDayNumber(dayNumber: number, secondOfDay: number): Solar {
    return new Solar(
      ...fromDayNumber(dayNumber),
      Math.floor(secondOfDay / 3600),
      Math.floor(secondOfDay / 60) % 60,
      secondOfDay % 60,
    );
  }

  getJulianDay(): number {
    return this.dayNumber - 0.5 + ((this.second / 60 + this.minute) / 60 + this.hour) / 24;
  }

  /** Seconds since the Julian days began: what moments are compared by. */
  get moment(): number {
    return this.dayNumber * 86400 + this.hour * 3600 + this.minute * 60 + this.second;
  }

  /** 0 is Sunday. */
  getWeek(): number {
    return modulo(this.dayNumber + 1, 7);
  }

  getXingZuo(): string {
    const date = this.month * 100 + this.day;
    return SIGNS.find(([last]) => date <= last)?.[1] ?? "";
  }

  getFestivals(): string[] {
    const { year, month, day } = this;
    const week = this.getWeek();
    const isLastWeek = day + 7 > lastDayOfMonth(year, month);
    return [
      SOLAR_FESTIVALS[`${month}-${day}`],
      SOLAR_WEEK_FESTIVALS[`${month}-${Math.ceil(day / 7)}-${week}`],
      isLastWeek ? SOLAR_WEEK_FESTIVALS[`${month}-0-${week}`] : undefined,
    ].filter((name) => name !== undefined);
  }

  getOtherFestivals(): string[] {
    return [...(SOLAR_OTHER_FESTIVALS[`${this.month}-${this.day}`] ?? [])];
  }

  nextYear(years: number): Solar {
    return this.onDayOf(this.year + years, this.month);
  }

  nextMonth(months: number): Solar {
    const { year, month } = new SolarMonth(this.year, this.month).next(months);
    return this.onDayOf(year, month);
  }

  /** The same day and time in another month; a day that the month lacks gives way to the nearest that it has. */
  private onDayOf(year: number, month: number): Solar {
    const day = isDroppedDay(year, month, this.day) ? this.day + 10 : Math.min(this.day, lastDayOfMonth(year, month));
    return Solar.fromYmdHms(year, month, day, this.hour, this.minute, this.second);
  }

  nextDay(days: number): Solar {
    const { year, month, day } = Solar.fromDayNumber(this.dayNumber + days, 0);
    return Solar.fromYmdHms(year, month, day, this.hour, this.minute, this.second);
  }

  nextHour(hours: number): Solar {
    const hour = this.hour + hours;
    const { year, month, day } = this.nextDay(Math.floor(hour / 24));
    return Solar.fromYmdHms(year, month, day, modulo(hour, 24), this.minute, this.second);
  }

  /** Whole days since another date, whatever the time. */
  subtract(other: Solar): number {
    return SolarUtil.getDaysBetween(other.year, other.month, other.day, this.year, this.month, this.day);
  }

  toYmd(): string {
    return `${String(this.year).padStart(4, "0")}-${twoDigits(this.month)}-${twoDigits(this.day)}`;
  }

  toYmdHms(): string {
    return `${this.toYmd()} ${twoDigits(this.hour)}:${twoDigits(this.minute)}:${twoDigits(this.second)}`;
  }

  toString(): string {
    return this.toYmd();
  }

  getLunar(): Lunar {
    return Lunar.fromSolar(this);
  }
}
