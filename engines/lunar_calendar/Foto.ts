import type { FotoFestival } from "./FotoFestival.ts";
import { FotoUtil } from "./FotoUtil.ts";
import type { Lunar } from "./Lunar.ts";
import { LunarView } from "./LunarView.ts";
import { LunarMonth } from "./LunarYear.ts";

const monthsOfFasting = new Set([1, 5, 9]);
const sixDays = new Set([8, 14, 15, 23, 29, 30]);
const tenDays = new Set([1, 8, 14, 15, 18, 23, 24, 28, 29, 30]);
const daysOfGuanYin = new Set([
  ...["1-8", "2-7", "2-9", "2-19", "3-3", "3-6", "3-13", "4-22", "5-3", "5-17", "6-16"],
  ...["6-18", "6-19", "6-23", "7-13", "8-16", "9-19", "9-23", "10-2", "11-19", "11-24", "12-25"],
]);

/** A lunar date in the Buddhist calendar, with its observances and fasting days (斋日). */
export class Foto extends LunarView {
  static fromLunar(lunar: Lunar): Foto {
    return new Foto(lunar);
  }

  getYear(): number {
    return this.lunar.year + 544;
  }

  /** A leap month keeps the observances of the month that it repeats. */
  getFestivals(): FotoFestival[] {
    return [...(FotoUtil.FESTIVAL.get(`${Math.abs(this.getMonth())}-${this.getDay()}`) ?? [])];
  }

  isMonthZhai(): boolean {
    return monthsOfFasting.has(this.getMonth());
  }

  isDayYangGong(): boolean {
    return this.getFestivals().some(({ name }) => name === "杨公忌");
  }

  /** New and full moon. */
  isDayZhaiShuoWang(): boolean {
    return this.getDay() === 1 || this.getDay() === 15;
  }

  /** A short month fasts on the 28th in place of the 30th. */
  isDayZhaiSix(): boolean {
    if (this.getDay() !== 28) return sixDays.has(this.getDay());
    return LunarMonth.fromYm(this.lunar.year, this.getMonth())?.dayCount === 29;
  }

  isDayZhaiTen(): boolean {
    return tenDays.has(this.getDay());
  }

  isDayZhaiGuanYin(): boolean {
    return this.isDayIn(daysOfGuanYin);
  }
}
