import { modulo } from "#engines/modulo.ts";
import { EightChar } from "./EightChar.ts";
import type { JieQi } from "./JieQi.ts";
import { LunarUtil } from "./LunarUtil.ts";
import { type LunarMonth, LunarYear } from "./LunarYear.ts";
import { LUNAR_FESTIVALS, LUNAR_OTHER_FESTIVALS } from "./lunarFestivals.ts";
import { Solar } from "./Solar.ts";
import { DAY_TEXTS, DIGIT_TEXTS, GAN_TEXTS, JIA_ZI_TEXTS, MONTH_TEXTS, ZHI_TEXTS, ZODIAC_TEXTS } from "./texts.ts";

/** Places of 立春, 清明 and 立秋 among the terms of a year. */
const SPRING = 4;
const QING_MING = 8;
const AUTUMN = 16;

const gan = (pair: number) => GAN_TEXTS[(pair % 10) + 1] as string;
const zhi = (pair: number) => ZHI_TEXTS[(pair % 12) + 1] as string;
const ganZhi = (pair: number) => JIA_ZI_TEXTS[pair] as string;

/**
 * A date and time of the Chinese calendar. Its pillars exist in several readings, because schools differ on when a
 * year, a month and a day begin. Each is a place in the cycle of sixty, worked out when it is asked for.
 */
export class Lunar {
  private eightChar: EightChar | undefined;

  private constructor(
    readonly year: number,
    /** 1 to 12, below zero for a leap month. */
    readonly month: number,
    readonly day: number,
    readonly solar: Solar,
  ) {}

  static fromYmd(year: number, month: number, day: number): Lunar {
    return Lunar.fromYmdHms(year, month, day, 0, 0, 0);
  }

  static fromYmdHms(year: number, month: number, day: number, hour: number, minute: number, second: number): Lunar {
    const lunarMonth = LunarYear.fromYear(year).getMonth(month);
    if (!lunarMonth) throw new RangeError(`wrong lunar year ${year} month ${month}`);
    if (!Number.isInteger(day) || day < 1) throw new RangeError("lunar day must bigger than 0");
    if (day > lunarMonth.dayCount) {
      throw new RangeError(`only ${lunarMonth.dayCount} days in lunar year ${year} month ${month}`);
    }
    const date = Solar.fromJulianDay(lunarMonth.firstJulianDay + day - 1);
    return new Lunar(year, month, day, Solar.fromYmdHms(date.year, date.month, date.day, hour, minute, second));
  }

  static fromSolar(solar: Solar): Lunar {
    const { dayNumber } = solar;
    const month = LunarYear.fromYear(solar.year).months.find(
      ({ firstJulianDay, dayCount }) => dayNumber < firstJulianDay + dayCount,
    ) as LunarMonth;
    return new Lunar(month.year, month.month, dayNumber - month.firstJulianDay + 1, solar);
  }

  get hour(): number {
    return this.solar.hour;
  }

  get minute(): number {
    return this.solar.minute;
  }

  private get terms(): readonly JieQi[] {
    return LunarYear.fromYear(this.solar.year).terms;
  }

  private term(place: number): Solar {
    return (this.terms[place] as JieQi).solar;
  }

  // The year begins at the lunar new year, on the day of 立春, or at its moment.

  private get yearPair(): number {
    return modulo(this.year - 4, 60);
  }

  private get yearPairByLiChun(): number {
    return this.yearPairFrom(this.solar.dayNumber >= this.term(SPRING).dayNumber);
  }

  private get yearPairExact(): number {
    return this.yearPairFrom(this.solar.moment >= this.term(SPRING).moment);
  }

  private yearPairFrom(hasBegun: boolean): number {
    return modulo(this.solar.year - 4 - (hasBegun ? 0 : 1), 60);
  }

  // The month begins on the day of its jie, or at its moment.

  private get monthPair(): number {
    const { dayNumber } = this.solar;
    return this.monthPairAfter((jie) => jie.dayNumber <= dayNumber);
  }

  private get monthPairExact(): number {
    const { moment } = this.solar;
    return this.monthPairAfter((jie) => jie.moment <= moment);
  }

  private monthPairAfter(hasBegun: (jie: Solar) => boolean): number {
    const { terms } = this;
    let place = 0;
    while (place + 2 < terms.length && hasBegun((terms[place + 2] as JieQi).solar)) place += 2;
    // 立春 opens the month 寅, and that of a 甲 year is 丙寅.
    return modulo((this.solar.year - 4) * 12 + (place - SPRING) / 2 + 2, 60);
  }

  // The day begins at midnight, or at 23:00.

  private get dayPair(): number {
    return modulo(this.solar.dayNumber - 11, 60);
  }

  private get dayPairExact(): number {
    return (this.dayPair + (this.solar.hour === 23 ? 1 : 0)) % 60;
  }

  private get timePair(): number {
    return (this.dayPairExact * 12 + this.timeZhiIndex) % 60;
  }

  get yearGanIndex(): number {
    return this.yearPair % 10;
  }
  get yearZhiIndex(): number {
    return this.yearPair % 12;
  }
  get yearGanIndexByLiChun(): number {
    return this.yearPairByLiChun % 10;
  }
  get yearZhiIndexByLiChun(): number {
    return this.yearPairByLiChun % 12;
  }
  get yearGanIndexExact(): number {
    return this.yearPairExact % 10;
  }
  get yearZhiIndexExact(): number {
    return this.yearPairExact % 12;
  }
  get monthGanIndex(): number {
    return this.monthPair % 10;
  }
  get monthZhiIndex(): number {
    return this.monthPair % 12;
  }
  get monthGanIndexExact(): number {
    return this.monthPairExact % 10;
  }
  get monthZhiIndexExact(): number {
    return this.monthPairExact % 12;
  }
  get dayGanIndex(): number {
    return this.dayPair % 10;
  }
  get dayZhiIndex(): number {
    return this.dayPair % 12;
  }
  get dayGanIndexExact(): number {
    return this.dayPairExact % 10;
  }
  get dayZhiIndexExact(): number {
    return this.dayPairExact % 12;
  }
  get dayGanIndexExact2(): number {
    return this.dayGanIndex;
  }
  get dayZhiIndexExact2(): number {
    return this.dayZhiIndex;
  }
  get timeGanIndex(): number {
    return this.timePair % 10;
  }
  get timeZhiIndex(): number {
    return Math.floor((this.solar.hour + 1) / 2) % 12;
  }

  getYear(): number {
    return this.year;
  }
  getMonth(): number {
    return this.month;
  }
  getDay(): number {
    return this.day;
  }
  getSolar(): Solar {
    return this.solar;
  }

  getYearGan(): string {
    return gan(this.yearPair);
  }
  getYearZhi(): string {
    return zhi(this.yearPair);
  }
  getYearInGanZhi(): string {
    return ganZhi(this.yearPair);
  }
  getYearGanByLiChun(): string {
    return gan(this.yearPairByLiChun);
  }
  getYearZhiByLiChun(): string {
    return zhi(this.yearPairByLiChun);
  }
  getYearGanExact(): string {
    return gan(this.yearPairExact);
  }
  getYearZhiExact(): string {
    return zhi(this.yearPairExact);
  }
  getYearInGanZhiExact(): string {
    return ganZhi(this.yearPairExact);
  }
  getYearShengXiaoExact(): string {
    return ZODIAC_TEXTS[this.yearZhiIndexExact + 1] as string;
  }

  getMonthGan(): string {
    return gan(this.monthPair);
  }
  getMonthZhi(): string {
    return zhi(this.monthPair);
  }
  getMonthGanExact(): string {
    return gan(this.monthPairExact);
  }
  getMonthZhiExact(): string {
    return zhi(this.monthPairExact);
  }
  getMonthInGanZhiExact(): string {
    return ganZhi(this.monthPairExact);
  }

  getDayGan(): string {
    return gan(this.dayPair);
  }
  getDayZhi(): string {
    return zhi(this.dayPair);
  }
  getDayInGanZhi(): string {
    return ganZhi(this.dayPair);
  }
  getDayGanExact(): string {
    return gan(this.dayPairExact);
  }
  getDayZhiExact(): string {
    return zhi(this.dayPairExact);
  }
  getDayInGanZhiExact(): string {
    return ganZhi(this.dayPairExact);
  }
  getDayGanExact2(): string {
    return this.getDayGan();
  }
  getDayZhiExact2(): string {
    return this.getDayZhi();
  }
  getDayInGanZhiExact2(): string {
    return this.getDayInGanZhi();
  }

  getTimeGan(): string {
    return gan(this.timePair);
  }
  getTimeZhi(): string {
    return zhi(this.timePair);
  }
  getTimeInGanZhi(): string {
    return ganZhi(this.timePair);
  }

  getYearInChinese(): string {
    return String(this.year)
      .replace("-", "负")
      .replace(/\d/g, (digit) => DIGIT_TEXTS[Number(digit)] as string);
  }
  getMonthInChinese(): string {
    return `${this.month < 0 ? "闰" : ""}${MONTH_TEXTS[Math.abs(this.month)]}`;
  }
  getDayInChinese(): string {
    return DAY_TEXTS[this.day] as string;
  }

  /** The terms around this Gregorian year by name, from 大雪 of the December before ("DA_XUE") on. */
  getJieQiTable(): ReadonlyMap<string, Solar> {
    return LunarYear.fromYear(this.solar.year).termTable;
  }

  /** The term that begins on this day, or "". */
  getJieQi(): string {
    const { dayNumber } = this.solar;
    return this.terms.find(({ solar }) => solar.dayNumber === dayNumber)?.name ?? "";
  }

  /** The jie in force; one that begins at this very second counts. */
  getPrevJie(): JieQi {
    const { moment } = this.solar;
    return this.terms.findLast(({ solar }, place) => place % 2 === 0 && solar.moment <= moment) as JieQi;
  }

  getNextJie(): JieQi {
    const { moment } = this.solar;
    return this.terms.find(({ solar }, place) => place % 2 === 0 && solar.moment > moment) as JieQi;
  }

  getFestivals(): string[] {
    const festival = LUNAR_FESTIVALS[`${this.month}-${this.day}`];
    const festivals = festival ? [festival] : [];
    if (Math.abs(this.month) === 12 && this.day > 28 && this.next().year !== this.year) festivals.push("除夕");
    return festivals;
  }

  getOtherFestivals(): string[] {
    const { dayNumber } = this.solar;
    const festivals = [...(LUNAR_OTHER_FESTIVALS[`${this.month}-${this.day}`] ?? [])];
    if (dayNumber === this.term(QING_MING).dayNumber - 1) festivals.push("寒食节");
    if (dayNumber === earthDayAfter(this.term(SPRING))) festivals.push("春社");
    if (dayNumber === earthDayAfter(this.term(AUTUMN))) festivals.push("秋社");
    return festivals;
  }

  getDayYi(): string[] {
    return LunarUtil.getDayYi(this.getMonthInGanZhiExact(), this.getDayInGanZhi());
  }

  getDayJi(): string[] {
    return LunarUtil.getDayJi(this.getMonthInGanZhiExact(), this.getDayInGanZhi());
  }

  getEightChar(): EightChar {
    this.eightChar ??= new EightChar(this);
    return this.eightChar;
  }

  /** The next day at the same time. */
  next(): Lunar {
    return Lunar.fromSolar(this.solar.nextDay(1));
  }

  toString(): string {
    return `${this.getYearInChinese()}年${this.getMonthInChinese()}月${this.getDayInChinese()}`;
  }
}

/** The first 戊 day from the fortieth day after a season's beginning on: offerings to the earth. */
function earthDayAfter({ dayNumber }: Solar): number {
  const fortieth = dayNumber + 40;
  const stem = modulo(fortieth - 11, 10);
  return fortieth + modulo(4 - stem, 10);
}
