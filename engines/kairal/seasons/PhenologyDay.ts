import { AbstractCultureDay } from "../culture/AbstractCultureDay.ts";
import { SolarDay } from "../solar/SolarDay.ts";
import "../solar/SolarTermDay.ts";
import { Phenology } from "./Phenology.ts";

declare module "../solar/SolarDay.ts" {
  interface SolarDay {
    /** The pentad in force: five days from the day of the solar term, five more, and the rest. */
    getPhenology(): Phenology;
    getPhenologyDay(): PhenologyDay;
  }
}

export class PhenologyDay extends AbstractCultureDay<Phenology> {
  getPhenology(): Phenology {
    return this.culture;
  }
}

SolarDay.prototype.getPhenologyDay = function () {
  const { culture: term, dayIndex } = this.getTermDay();
  const pentad = Math.min(Math.floor(dayIndex / 5), 2);
  return new PhenologyDay(new Phenology(term.year, term.index * 3 + pentad), dayIndex - 5 * pentad);
};

SolarDay.prototype.getPhenology = function () {
  return this.getPhenologyDay().getPhenology();
};
