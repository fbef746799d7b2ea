import { J2000 } from "#engines/civilCalendar/index.ts";
import { AbstractCultureDay } from "../culture/AbstractCultureDay.ts";
import { JulianDay } from "./JulianDay.ts";
import { SolarDay } from "./SolarDay.ts";
import { SolarTerm } from "./SolarTerm.ts";
import { SolarTime } from "./SolarTime.ts";

declare module "./SolarDay.ts" {
  interface SolarDay {
    /** The solar term in force; it counts from the start of its day. */
    getTerm(): SolarTerm;
    getTermDay(): SolarTermDay;
  }
}

declare module "./SolarTime.ts" {
  interface SolarTime {
    /** The solar term in force; it counts from its exact moment. */
    getTerm(): SolarTerm;
  }
}

export class SolarTermDay extends AbstractCultureDay<SolarTerm> {
  getSolarTerm(): SolarTerm {
    return this.culture;
  }
}

SolarDay.prototype.getTermDay = function () {
  const day = this.getDayNumber() - J2000;
  let term = new SolarTerm(this.year, 2 * this.month + 1);
  while (day < term.cursoryJulianDay) term = term.next(-1);
  return new SolarTermDay(term, day - term.cursoryJulianDay);
};

SolarDay.prototype.getTerm = function () {
  return this.getTermDay().getSolarTerm();
};

/** Before 1645 the almanacs put a term up to two days away from the Sun's own moment, on either side. */
SolarTime.prototype.getTerm = function () {
  const term = this.getSolarDay().getTerm();
  const following = term.next(1);
  if (hasBegun(following, this)) return following;
  return hasBegun(term, this) ? term : term.next(-1);
};

/** The moment of a term counts to the nearest second. */
function hasBegun(term: SolarTerm, { year, month, day, hour, minute, second }: SolarTime): boolean {
  return term.getJulianDay().day < JulianDay.fromYmdHms(year, month, day, hour, minute, second + 0.5).day;
}
