/*
 * Sums the packed series of planets and Moon and holds the results against plain sums over the
 * terms in the JSON tables, at times from five centuries before J2000 to one after. `whole` adds a
 * table up, while each test hands it the angle in the form that table uses. The tables are looked
 * up from the working directory.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { ARCSECONDS } from "../arcseconds.ts";
import * as packed from "../data/planets.ts";
import { readSeries, sumAt } from "../series.ts";
import { moonDistance, moonLatitude } from "./moonPlace.ts";

type Blocks = readonly (readonly number[])[][];

const read = (name: string) => JSON.parse(readFileSync(`tools/data/${name}.json`, "utf8"));

/** In centuries from J2000. */
const TIMES = [-5, -3.3, -1.7, -0.4, 0, 0.21, 0.6, 1];

/** The whole sum as it was published. */
const whole = (blocks: Blocks, angle: (factors: readonly number[]) => number, time: number) =>
  blocks.reduce(
    (sum, terms, power) =>
      sum + time ** power * terms.reduce((all, [size = 0, ...factors]) => all + size * Math.cos(angle(factors)), 0),
    0,
  );

const planets = { ...read("planets"), ...read("pluto") };

test.each(Object.entries(packed))("the places of %s are those of the source", (name, text) => {
  const { divisor, L, B, R } = planets[name.toLowerCase()];
  // The Earth's text has no longitude, which `eLon` takes from a table of its own.
  const sources: Blocks[] = name === "EARTH" ? [B, R] : [L, B, R];
  text.split("\n\n\n").forEach((series, i) => {
    const source = sources[i] as Blocks;
    for (const t of TIMES) {
      const published = whole(source, ([phase = 0, speed = 0]) => phase + (speed * t) / 10, t / 10) / divisor;
      const apart = sumAt(readSeries(series), t / 10, -1) * 1e-8 - published;
      // An error in distance is divided by the leading term of the distance, so that it can be
      // judged as an angle like the others.
      const arcseconds = (source === R ? (apart * divisor) / R[0][0][0] : apart) * ARCSECONDS;
      // Longitudes are fitted to later observations.
      const [fitted, most] = source === L ? [-0.3 * t, 1.2] : [0, /URANUS|NEPTUNE|PLUTO/.test(name) ? 1 : 0.4];
      // At t = −5 a longitude should be 1.5″ ahead of the source, give or take 1.2″.
      expect(Math.abs(arcseconds - fitted), `${t}`).toBeLessThan(most);
    }
  });
});

test("so are latitude and distance of the Moon", () => {
  const { B, R } = read("moon");
  for (const t of TIMES) {
    const angle = (factors: readonly number[]) =>
      factors.reduce((sum, factor, i) => sum + (factor * t ** i) / ([1, 1, 1e4, 1e8, 1e8][i] as number), 0);
    expect(Math.abs(moonLatitude(t) * ARCSECONDS - whole(B, angle, t))).toBeLessThan(0.4);
    expect(Math.abs(moonDistance(t) - whole(R, angle, t))).toBeLessThan(1);
  }
});
