import { termDay, termMoment } from "#engines/astronomy/index.ts";
import { TERM_NAMES } from "#engines/calendarNames.ts";
import { LoopKairal } from "../culture/LoopKairal.ts";
import { JulianDay } from "./JulianDay.ts";
import type { SolarDay } from "./SolarDay.ts";

/** One of the 24 solar terms of a term year, which begins with the winter solstice of the December before. */
export class SolarTerm extends LoopKairal {
  readonly year: number;

  /** Any index is accepted and carried into the year. */
  constructor(year: number, index: number) {
    super(TERM_NAMES, index);
    this.year = Math.trunc((year * 24 + index) / 24);
  }

  static fromIndex(year: number, index: number): SolarTerm {
    return new SolarTerm(year, index);
  }

  static fromName(year: number, name: string): SolarTerm {
    return new SolarTerm(year, SolarTerm.indexOfName(TERM_NAMES, name));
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
