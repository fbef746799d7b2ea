import { ARCSECONDS } from "./arcseconds.ts";
import { EARTH_LONGITUDE } from "./data/earthLongitude.ts";
import { endOfTerms, readSeries } from "./series.ts";

// Times are Julian centuries from J2000 on the uniform scale; angles are radians and grow without end.

const EARTH = readSeries(EARTH_LONGITUDE);

/** Heliocentric longitude of the Earth from `n` terms of the series (−1: all). */
export function eLon(t: number, n: number): number {
  const tau = t / 10;
  let longitude = 0;
  for (let power = EARTH.blocks.length - 1; power >= 0; power--) {
    const block = EARTH.blocks[power] as Float64Array;
    const end = endOfTerms(EARTH, power, n);
    let sum = 0;
    for (let i = 0; i < end; i += 3) {
      sum += (block[i] as number) * Math.cos((block[i + 1] as number) + (block[i + 2] as number) * tau);
    }
    longitude = longitude * tau + sum;
  }
  return longitude / 1e10 + (-0.0728 + tau * (-2.7702 + tau * (-1.1019 - 0.0996 * tau))) / ARCSECONDS;
}

const NUTATION: readonly (readonly [phase: number, speed: number, square: number, amplitude: number])[] = [
  [2.1824, -33.75705, 0.000036, -1720],
  [3.5069, 1256.66393, 0.000011, -132],
  [1.3375, 16799.4182, -0.000051, -23],
  [4.3649, -67.5141, 0.000072, 21],
  [0.04, -628.302, 0, -14],
  [2.36, 8328.691, 0, 7],
  [3.46, 1884.966, 0, -5],
  [5.44, 16833.175, 0, -4],
  [3.69, 25128.11, 0, -3],
  [3.55, 628.362, 0, 2],
];

/** Nutation in longitude. */
export function nutationLon2(t: number): number {
  let sum = -1.742 * t * Math.sin(2.1824 - 33.75705 * t + 0.000036 * t * t);
  for (const [phase, speed, square, amplitude] of NUTATION) {
    sum += amplitude * Math.sin(phase + speed * t + square * t * t);
  }
  return sum / 100 / ARCSECONDS;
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
