import { remembered } from "#engines/remembered.ts";
import * as texts from "../data/planets.ts";
import { readSeries, type Series, sumAt } from "../series.ts";
import { eLon } from "../sun.ts";
import type { Place } from "./frames.ts";

// Times are Julian centuries from J2000 on the uniform scale; angles are radians, distances astronomical units.

export type Planet = "水" | "金" | "火" | "木" | "土" | "天" | "海" | "冥";

const TEXTS: Readonly<Record<Planet, string>> = {
  水: texts.MERCURY,
  金: texts.VENUS,
  火: texts.MARS,
  木: texts.JUPITER,
  土: texts.SATURN,
  天: texts.URANUS,
  海: texts.NEPTUNE,
  冥: texts.PLUTO,
};

const seriesOf = remembered((text: string) => text.split("\n\n\n").map(readSeries));

type Point = readonly [x: number, y: number, z: number];

/** From `n` terms of a series (−1: all). */
const sizeAt = (series: Series | undefined, t: number, n: number) => (series ? sumAt(series, t / 10, n) * 1e-8 : 0);

function pointOf(longitude: number, latitude: number, distance: number): Point {
  const across = distance * Math.cos(latitude);
  return [across * Math.cos(longitude), across * Math.sin(longitude), distance * Math.sin(latitude)];
}

function earthAt(t: number, n: number): Point {
  const [latitude, distance] = seriesOf(texts.EARTH);
  return pointOf(eLon(t, n), sizeAt(latitude, t, n), sizeAt(distance, t, n));
}

/** As seen from the Earth's centre. */
function seenAt(planet: Planet, t: number, n: number): Point {
  const [longitude, latitude, distance] = seriesOf(TEXTS[planet]);
  const [x, y, z] = pointOf(sizeAt(longitude, t, n), sizeAt(latitude, t, n), sizeAt(distance, t, n));
  const [earthX, earthY, earthZ] = earthAt(t, n);
  return [x - earthX, y - earthY, z - earthZ];
}

/** Centuries that light takes for an astronomical unit. */
const LIGHT = 1.5812507408869359e-7;

/**
 * Where a planet seems to stand, from the mean equinox. Earth and planet are both taken as they stood when the light
 * left, which also allows for the way in which the moving Earth meets it.
 */
export function planetAt(planet: Planet, t: number): Place {
  // A thousandth of the distance is half a second, in which no planet moves to speak of.
  const distance = Math.hypot(...seenAt(planet, t, 10));
  const [x, y, z] = seenAt(planet, t - LIGHT * distance, -1);
  return { longitude: Math.atan2(y, x), latitude: Math.atan2(z, Math.hypot(x, y)) };
}
