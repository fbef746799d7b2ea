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

const sizeAt = (series: Series | undefined, t: number) => (series ? sumAt(series, t / 10, -1) * 1e-8 : 0);

function pointOf(longitude: number, latitude: number, distance: number): Point {
  const across = distance * Math.cos(latitude);
  return [across * Math.cos(longitude), across * Math.sin(longitude), distance * Math.sin(latitude)];
}

function earthAt(t: number): Point {
  const [latitude, distance] = seriesOf(texts.EARTH);
  return pointOf(eLon(t, -1), sizeAt(latitude, t), sizeAt(distance, t));
}

/** As seen from the Earth's centre. */
function seenAt(planet: Planet, t: number): Point {
  const [longitude, latitude, distance] = seriesOf(TEXTS[planet]);
  const [x, y, z] = pointOf(sizeAt(longitude, t), sizeAt(latitude, t), sizeAt(distance, t));
  const [earthX, earthY, earthZ] = earthAt(t);
  return [x - earthX, y - earthY, z - earthZ];
}

/** Centuries that light takes for an astronomical unit. */
const LIGHT = 1.5812507408869359e-7;

/**
 * Where a planet seems to stand, from the mean equinox. Earth and planet are both taken as they stood when the light
 * left, which also allows for the way in which the moving Earth meets it.
 */
export function planetAt(planet: Planet, t: number): Place {
  const [x, y, z] = seenAt(planet, t - LIGHT * Math.hypot(...seenAt(planet, t)));
  return { longitude: Math.atan2(y, x), latitude: Math.atan2(z, Math.hypot(x, y)) };
}
