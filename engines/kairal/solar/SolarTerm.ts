import { termDay, termMoment } from "#engines/astronomy/index.ts";
import { LoopKairal } from "../culture/LoopKairal.ts";
import { JulianDay } from "./JulianDay.ts";
import type { SolarDay } from "./SolarDay.ts";

/** One of the 24 solar terms of a term year, which begins with the winter solstice of the December before. */
export class SolarTerm extends LoopKairal {
  static readonly names = [
    "冬至 小寒 大寒 立春 雨水 惊蛰 春分 清明 谷雨 立夏 小满 芒种",
    "夏至 小暑 大暑 立秋 处暑 白露 秋分 寒露 霜降 立冬 小雪 大雪",
  ].flatMap((line) => line.split(" "));

  readonly year: number;

  /** Any index is accepted and carried into the year. */
  constructor(year: number, index: number) {
    super(SolarTerm.names, index);
    this.year = Math.trunc((year * 24 + index) / 24);
  }

  static fromIndex(year: number, index: number): SolarTerm {
    return new SolarTerm(year, index);
  }

  static fromName(year: number, name: string): SolarTerm {
    return new SolarTerm(year, SolarTerm.indexOfName(SolarTerm.names, name));
  }

  next(n: number): SolarTerm {
    return new SolarTerm(this.year, this.index + n);
  }

  /** The term's day, counted from 2000-01-01. */
  get cursoryJulianDay(): number {
    return termDay(this.year * 24 + this.index);
  }

  /** The exact moment of the term, in Beijing time. */
  getJulianDay(): JulianDay {
    return JulianDay.fromJ2000(termMoment(this.year * 24 + this.index));
  }

  getSolarDay(): SolarDay {
    return JulianDay.fromJ2000(this.cursoryJulianDay).getSolarDay();
  }
}
