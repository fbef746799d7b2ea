import { remembered } from "#engines/remembered.ts";
import { mLon } from "../moon.ts";
import { nearZero, type Place, toRadians } from "./frames.ts";
import { moonDistance, moonLatitude } from "./moonPlace.ts";

// Times are Julian centuries from J2000 on the uniform scale; longitudes are radians from the mean equinox.

const DAY = 1 / 36525;

/** Where the Moon's orbit rises through the ecliptic, its swings of some weeks smoothed out. */
export const meanNodeAt = (t: number): number =>
  toRadians(125.044555 + t * (-1934.1361849 + t * (0.0020762 + t * (1 / 467_410 - t / 60_616_000))));

const INCLINATION = toRadians(5.15);

/** The point of the Moon's orbit that is farthest from the Earth, smoothed likewise. */
export function meanApogeeAt(t: number): Place {
  const longitude = toRadians(263.353243 + t * (4069.0137111 + t * (-0.0103238 + t * (-1 / 80_053 + t / 18_999_000))));
  return { longitude, latitude: Math.atan(Math.tan(INCLINATION) * Math.sin(longitude - meanNodeAt(t))) };
}

/** Passages of the Moon that come round after a month, within a day of even steps. */
interface Passages {
  readonly start: number;
  readonly period: number;
  readonly find: (near: number) => number;
}

/** The Moon goes through the ecliptic. */
function findNode(near: number): number {
  let t = near;
  for (let step = 0; step < 4; step++) {
    const latitude = moonLatitude(t);
    t -= (latitude * 0.05 * DAY) / (moonLatitude(t + 0.05 * DAY) - latitude);
  }
  return t;
}

/** The Moon turns back towards the Earth: the top of a parabola through three distances, drawn ever closer. */
function findApogee(near: number): number {
  let t = near;
  for (const step of [DAY, DAY / 8, DAY / 64]) {
    const [before, now, after] = [moonDistance(t - step), moonDistance(t), moonDistance(t + step)];
    t += (((before - after) / (before + after - 2 * now)) * step) / 2;
  }
  return t;
}

const NODE_PERIOD = 27.21222082 * DAY;
const RISING: Passages = { start: 21 * DAY, period: NODE_PERIOD, find: findNode };
const FALLING: Passages = { start: 35 * DAY, period: NODE_PERIOD, find: findNode };
const APOGEES: Passages = { start: 3.4471 * DAY, period: 27.55454988 * DAY, find: findApogee };

/** Where the Moon itself last went through such a point and will next, and between these what a parabola tells. */
const between = ({ start, period, find }: Passages) => {
  const passage = remembered((month) => {
    const t = find(start + period * month);
    return { t, longitude: mLon(t, -1), latitude: moonLatitude(t) };
  });
  return (t: number): Place => {
    let last = Math.floor((t - start) / period) + 1;
    while (passage(last).t > t) last--;
    const [first, second, third] = [passage(last - 1), passage(last), passage(last + 1)];
    const through = (a: number, b: number, c: number) => {
      const slope = (b - a) / (second.t - first.t);
      const bend = ((c - b) / (third.t - second.t) - slope) / (third.t - first.t);
      return a + (t - first.t) * (slope + (t - second.t) * bend);
    };
    // A point of the orbit moves little in a month, while the Moon has gone all the way round.
    const moved = nearZero(second.longitude - first.longitude);
    const movedOn = moved + nearZero(third.longitude - second.longitude);
    return {
      longitude: first.longitude + through(0, moved, movedOn),
      latitude: through(first.latitude, second.latitude, third.latitude),
    };
  };
};

export const trueRisingNodeAt = between(RISING);
export const trueFallingNodeAt = between(FALLING);
export const trueApogeeAt = between(APOGEES);
