import { atFirstUse } from "#engines/atFirstUse.ts";
import { ARCSECONDS } from "../arcseconds.ts";
import { MOON_DISTANCE, MOON_LATITUDE } from "../data/moonPlace.ts";
import { moonSumAt, readSeries } from "../series.ts";

const latitude = atFirstUse(() => readSeries(MOON_LATITUDE));
const distance = atFirstUse(() => readSeries(MOON_DISTANCE));

/** The Moon's latitude in radians, from `n` terms of the series (−1: all). */
export const moonLatitude = (t: number, n = -1): number => moonSumAt(latitude(), t, n) / ARCSECONDS;

/** Kilometres from the Earth's centre to the Moon's. */
export const moonDistance = (t: number, n = -1): number => moonSumAt(distance(), t, n);
