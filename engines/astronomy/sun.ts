import { ARCSECONDS } from "./arcseconds.ts";
import { EARTH_LONGITUDE } from "./data/earthLongitude.ts";
import { nutationLon2 } from "./nutation.ts";
import { readSeries, sumAt } from "./series.ts";

// Times are Julian centuries from J2000 on the uniform scale; angles are radians and grow without end.

const EARTH = readSeries(EARTH_LONGITUDE);

/** Heliocentric longitude of the Earth from `n` terms of the series (−1: all). */
export function eLon(t: number, n: number): number {
  const tau = t / 10;
  return sumAt(EARTH, tau, n) / 1e10 + (-0.0728 + tau * (-2.7702 + tau * (-1.1019 - 0.0996 * tau))) / ARCSECONDS;
}

/** Aberration of the Sun in longitude. */
export function gxcSunLon(t: number): number {
  const anomaly = -0.043126 + 628.301955 * t - 0.000002732 * t * t;
  const eccentricity = 0.016708634 - 0.000042037 * t - 0.0000001267 * t * t;
  return (-20.49552 * (1 + eccentricity * Math.cos(anomaly))) / ARCSECONDS;
}

/** Angular speed of the Earth in radians a century. */
export function ev(t: number): number {
  const f = 628.307585 * t;
  return (
    628.332 +
    21 * Math.sin(1.527 + f) +
    0.44 * Math.sin(1.48 + f * 2) +
    0.129 * Math.sin(5.82 + f) * t +
    0.00055 * Math.sin(4.21 + f) * t * t
  );
}

/** Apparent longitude of the Sun. */
export function saLon(t: number, n: number): number {
  return eLon(t, n) + nutationLon2(t) + gxcSunLon(t) + Math.PI;
}

const MEAN_SPEED = 628.3319653318;

/** The time at which the Sun's apparent longitude is `w`. */
export function saLonT(w: number): number {
  let t = (w - 1.75347 - Math.PI) / MEAN_SPEED;
  t += (w - saLon(t, 10)) / ev(t);
  return t + (w - saLon(t, -1)) / ev(t);
}

/** The same from few terms, within some minutes. */
export function saLonT2(w: number): number {
  let t = (w - 1.75347 - Math.PI) / MEAN_SPEED;
  t -=
    (0.000005297 * t * t +
      0.0334166 * Math.cos(4.669257 + 628.307585 * t) +
      0.0002061 * Math.cos(2.67823 + 628.307585 * t) * t) /
    MEAN_SPEED;
  return t + (w - eLon(t, 8) - Math.PI + (20.5 + 17.2 * Math.sin(2.1824 - 33.75705 * t)) / ARCSECONDS) / MEAN_SPEED;
}
