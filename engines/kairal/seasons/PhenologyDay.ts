import { AbstractCultureDay } from "../culture/AbstractCultureDay.ts";
import type { Phenology } from "./Phenology.ts";

export class PhenologyDay extends AbstractCultureDay<Phenology> {
  getPhenology(): Phenology {
    return this.culture;
  }
}
