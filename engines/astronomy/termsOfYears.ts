import { modulo } from "#engines/modulo.ts";
import { remembered } from "#engines/remembered.ts";
import { calcQi, qiAccurate2 } from "./solarTerms.ts";

const YEAR = 365.2422;
const TERM = 15.2184;

/** About the day of the winter solstice in the December before a year. */
const solstice = remembered((year) => {
  const summer = Math.floor((year - 2000) * YEAR + 180);
  const near = Math.floor((summer - 355 + 183) / YEAR) * YEAR + 355;
  return calcQi(near) > summer ? near - YEAR : near;
});

// Terms have a running number here: year × 24 + place, the winter solstice of the December before being place 0.

/** The day that the almanac gave a term. */
export const termDay = remembered((term) => calcQi(solstice(Math.floor(term / 24)) + TERM * modulo(term, 24)));

/** The exact moment of a term. */
export const termMoment = remembered((term) => qiAccurate2(termDay(term)));
