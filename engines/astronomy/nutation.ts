import { ARCSECONDS } from "./arcseconds.ts";

// Times are Julian centuries from J2000 on the uniform scale; angles are radians.

const TERMS: readonly (readonly [
  phase: number,
  speed: number,
  square: number,
  longitude: number,
  obliquity: number,
])[] = [
  [2.1824, -33.75705, 0.000036, -1720, 920],
  [3.5069, 1256.66393, 0.000011, -132, 57],
  [1.3375, 16799.4182, -0.000051, -23, 10],
  [4.3649, -67.5141, 0.000072, 21, -9],
  [0.04, -628.302, 0, -14, 0],
  [2.36, 8328.691, 0, 7, 0],
  [3.46, 1884.966, 0, -5, 2],
  [5.44, 16833.175, 0, -4, 2],
  [3.69, 25128.11, 0, -3, 0],
  [3.55, 628.362, 0, 2, 0],
];

/** Nutation in longitude. */
export function nutationLon2(t: number): number {
  let sum = -1.742 * t * Math.sin(2.1824 - 33.75705 * t + 0.000036 * t * t);
  for (const [phase, speed, square, amplitude] of TERMS) {
    sum += amplitude * Math.sin(phase + speed * t + square * t * t);
  }
  return sum / 100 / ARCSECONDS;
}

/** Nutation in obliquity. */
export function nutationInObliquity(t: number): number {
  let sum = 0;
  for (const [phase, speed, square, , amplitude] of TERMS) {
    sum += amplitude * Math.cos(phase + speed * t + square * t * t);
  }
  return sum / 100 / ARCSECONDS;
}
