import { AbstractCultureDay } from "../culture/AbstractCultureDay.ts";
import { LunarDay } from "../lunar/LunarDay.ts";
import { Phase } from "./Phase.ts";

declare module "../lunar/LunarDay.ts" {
  interface LunarDay {
    /** The phase of the Moon in force. */
    getPhaseDay(): PhaseDay;
  }
}

export class PhaseDay extends AbstractCultureDay<Phase> {
  getPhase(): Phase {
    return this.culture;
  }
}

LunarDay.prototype.getPhaseDay = function () {
  const day = this.getSolarDay();
  const nextMonth = this.getLunarMonth().next(1);
  let phase = new Phase(nextMonth.year, nextMonth.getMonthWithLeap(), 0);
  while (phase.getSolarDay().isAfter(day)) phase = phase.next(-1);
  return new PhaseDay(phase, day.subtract(phase.getSolarDay()));
};
