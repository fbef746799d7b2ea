import type { LunarHour } from "../lunar/LunarHour.ts";
import { EightChar } from "./EightChar.ts";
import { ThreePillars } from "./ThreePillars.ts";

/** A rule for the four pillars of a moment. The rules differ between 23:00 and midnight. */
export interface EightCharProvider {
  getEightChar(hour: LunarHour): EightChar;
}

/** From 23:00 on the day pillar is the next day's. */
export class DefaultEightCharProvider implements EightCharProvider {
  getEightChar(hour: LunarHour): EightChar {
    return hour.getSixtyCycleHour().getEightChar();
  }
}

/** The day pillar stays the date's own until midnight. */
export class LunarSect2EightCharProvider implements EightCharProvider {
  getEightChar(hour: LunarHour): EightChar {
    const own = hour.getSixtyCycleHour();
    const day = hour.getLunarDay().getSixtyCycle();
    return new EightChar(new ThreePillars(own.getYear(), own.getMonth(), day), own.getSixtyCycle());
  }
}
