import { AbstractCultureDay } from "../culture/AbstractCultureDay.ts";
import type { Phase } from "./Phase.ts";

export class PhaseDay extends AbstractCultureDay<Phase> {
  getPhase(): Phase {
    return this.culture;
  }
}
