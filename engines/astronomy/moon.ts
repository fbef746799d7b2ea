import { ARCSECONDS } from "./arcseconds.ts";
import { MOON_LONGITUDE } from "./data/moonLongitude.ts";
import { moonSumAt, readSeries } from "./series.ts";
import { eLon, ev, gxcSunLon } from "./sun.ts";

// Times are Julian centuries from J2000 on the uniform scale; angles are radians and grow without end.

const MOON = readSeries(MOON_LONGITUDE);

/** Geocentric longitude of the Moon from `n` terms of the series (−1: all). */
export function mLon(t: number, n: number): number {
  const periodic = moonSumAt(MOON, t, n);
  return meanLongitude(t) + (precession(t) + farFuture(t) + periodic) / ARCSECONDS;
}

const meanLongitude = (t: number) =>
  3.81034409 + t * (8399.684730072 + t * (-0.00003319 + t * (0.0000000311 - 0.0000000002033 * t)));

const precession = (t: number) =>
  t * (5028.792262 + t * (1.1124406 + t * (0.00007699 + t * (-0.000023479 - 0.0000000178 * t))));

/** After the year 3000 the series drifts; this holds it. */
function farFuture(t: number): number {
  const beyond = t - 10;
  return beyond > 0 ? -0.866 + 1.43 * beyond + 0.054 * beyond * beyond : 0;
}

const SPEED: readonly (readonly [amplitude: number, phase: number, speed: number])[] = [
  [179, 2.543, 15542.7543],
  [160, 0.1874, 7214.0629],
  [62, 3.14, 16657.3828],
  [34, 4.827, 16866.9323],
  [22, 4.9, 23871.4457],
  [12, 2.59, 14914.4523],
  [7, 0.23, 6585.7609],
  [5, 0.9, 25195.624],
  [5, 2.32, -7700.3895],
  [5, 3.88, 8956.9934],
  [5, 0.49, 7771.3771],
];

/** Angular speed of the Moon in radians a century. */
export function mv(t: number): number {
  let speed = 8399.71 - 914 * Math.sin(0.7848 + 8328.691425 * t + 0.0001523 * t * t);
  for (const [amplitude, phase, frequency] of SPEED) speed -= amplitude * Math.sin(phase + frequency * t);
  return speed;
}

/** How far the Moon moves while its light is on the way. */
export const MOON_ABERRATION = 0.0000034;

/** How far the Moon stands ahead of the Sun, from `mn` terms for the Moon and `sn` for the Earth. */
export function msaLon(t: number, mn: number, sn: number): number {
  return mLon(t, mn) - MOON_ABERRATION - (eLon(t, sn) + gxcSunLon(t) + Math.PI);
}

const MEAN_SPEED = 7771.37714500204;

/** The time at which the Moon stands `w` ahead of the Sun. */
export function msaLonT(w: number): number {
  let t = (w + 1.08472) / MEAN_SPEED;
  t += (w - msaLon(t, 3, 3)) / MEAN_SPEED;
  const speed = mv(t) - ev(t);
  t += (w - msaLon(t, 20, 10)) / speed;
  return t + (w - msaLon(t, -1, 60)) / speed;
}

/** The same from few terms, within some minutes. */
export function msaLonT2(w: number): number {
  let t = (w + 1.08472) / MEAN_SPEED;
  t -=
    (-0.00003309 * t * t +
      0.10976 * Math.cos(0.784758 + 8328.6914246 * t + 0.000152292 * t * t) +
      0.02224 * Math.cos(0.1874 + 7214.0628654 * t - 0.00021848 * t * t) -
      0.03342 * Math.cos(4.669257 + 628.307585 * t)) /
    MEAN_SPEED;
  const elongation =
    mLon(t, 20) -
    (4.8950632 +
      628.3319653318 * t +
      0.000005297 * t * t +
      0.0334166 * Math.cos(4.669257 + 628.307585 * t) +
      0.0002061 * Math.cos(2.67823 + 628.307585 * t) * t +
      0.000349 * Math.cos(4.6261 + 1256.61517 * t) -
      20.5 / ARCSECONDS);
  const speed =
    7771.38 -
    914 * Math.sin(0.7848 + 8328.691425 * t + 0.0001523 * t * t) -
    179 * Math.sin(2.543 + 15542.7543 * t) -
    160 * Math.sin(0.1874 + 7214.0629 * t);
  return t + (w - elongation) / speed;
}
