/**
 * Makes the data modules of engines/astronomy from the published series and the corrections of history.
 * Run it with `npx tsx tools/makeAstronomy.ts`.
 */
import { readFileSync, writeFileSync } from "node:fs";

type Series = readonly (readonly number[])[][];

const ARCSECOND = Math.PI / 180 / 3600;

/** How exact a table is: by how many arcseconds rounding a number may change a result, so many centuries from J2000. */
interface Precision {
  readonly tolerance: number;
  readonly centuries: number;
}

/** The calendars count through all of history, to the second. */
const CALENDAR: Precision = { tolerance: 1e-5, centuries: 80 };
/** Charts are made for people. */
const SKY: Precision = { tolerance: 0.002, centuries: 5 };

type Coordinate = "L" | "B" | "R";
/** Longitude, latitude and distance. */
type Orbit = Readonly<Record<Coordinate, Series>> & { readonly divisor: number };

const read = (name: string) => JSON.parse(readFileSync(`tools/data/${name}.json`, "utf8"));

/** The shortest number that stays within `error` of `value`. */
function shorten(value: number, error: number): number {
  for (let digits = 0; digits < 16; digits++) {
    const short = Number(value.toFixed(digits));
    if (Math.abs(short - value) <= error) return short === 0 ? 0 : short;
  }
  return value;
}

/**
 * A line a term (amplitude, phase, factors of time), an empty line between the blocks. An amplitude of 1 is so many
 * arcseconds, and `powers` is how far the factors of time reach.
 */
function packSeries(series: Series, arcseconds: number, powers: readonly number[], { tolerance } = CALENDAR): string {
  const [, time = 1] = powers;
  return series
    .map((terms, block) => {
      const scale = arcseconds * time ** block;
      return terms.map(([amplitude = 0, ...argument]) => {
        const phaseError = tolerance / Math.max(Math.abs(amplitude) * scale, tolerance);
        const shortened = argument.map((factor, power) => shorten(factor, phaseError / (powers[power] ?? 1)));
        return [shorten(amplitude, tolerance / scale), ...shortened].join(" ");
      });
    })
    .map((lines) => lines.join("\n"))
    .join("\n\n");
}

/** Without the terms that stay below so many arcseconds as long as charts reach, and without the blocks that end empty. */
function withoutSmall(series: Series, arcseconds: number, time: number, least: number): Series {
  const kept = series.map((terms, block) =>
    terms.filter(([amplitude = 0]) => Math.abs(amplitude) * arcseconds * time ** block >= least),
  );
  return kept.slice(0, kept.findLastIndex((terms) => terms.length > 0) + 1);
}

/**
 * A letter closes a run of days that need no correction: a … z for 0 to 25 of them and then a day more, A … Z the
 * same and then a day less. A number before the letter counts further runs of 26.
 */
function packCorrections(digits: string): string {
  return [...digits.matchAll(/(0*)([12])/g)]
    .map(([, { length } = "", digit]) => {
      const letter = String.fromCharCode((digit === "1" ? 97 : 65) + (length % 26));
      return length < 26 ? letter : Math.floor(length / 26) + letter;
    })
    .join("");
}

function write(name: string, about: string, constants: Record<string, string>) {
  const lines = Object.entries(constants).map(([key, value]) => `export const ${key} = \`${value}\`;\n`);
  writeFileSync(
    `engines/astronomy/data/${name}.ts`,
    `// Made by tools/makeAstronomy.ts. ${about}\n\n${lines.join("\n")}`,
  );
}

const inTime = (centuries: number) => [1, centuries, centuries ** 2 / 1e4, centuries ** 3 / 1e8, centuries ** 4 / 1e8];

const planets: Record<string, Orbit> = { ...read("planets"), ...read("pluto") };
const earth = planets.earth as Orbit;
write("earthLongitude", "Heliocentric longitude of the Earth, VSOP87 D (Bretagnon and Francou, 1988).", {
  EARTH_LONGITUDE: packSeries(earth.L, 1 / earth.divisor / ARCSECOND, [1, CALENDAR.centuries / 10]),
});

const moon = read("moon");
write("moonLongitude", "Longitude of the Moon, ELP/MPP02 (Chapront and Francou, 2003).", {
  MOON_LONGITUDE: packSeries(moon.L, 1, inTime(CALENDAR.centuries)),
});

/** What the smallest terms of a series reach, in arcseconds; the outer planets stand in few charts. */
const LEAST = 0.02;
const LEAST_OF_OUTER = 0.1;

const MOON_DISTANCE = 385_000.51;
const packMoon = (series: Series, arcseconds: number) =>
  packSeries(withoutSmall(series, arcseconds, SKY.centuries, LEAST), arcseconds, inTime(SKY.centuries), SKY);

write("moonPlace", "Latitude and distance of the Moon, ELP/MPP02 (Chapront and Francou, 2003).", {
  MOON_LATITUDE: packMoon(moon.B, 1),
  MOON_DISTANCE: packMoon(moon.R, 1 / MOON_DISTANCE / ARCSECOND),
});

/** What fits the longitudes of VSOP87 to later observations, in arcseconds. */
const CORRECTIONS: Record<string, number> = {
  ...{ mercury: -0.08631, venus: -0.07447, mars: -0.07135, jupiter: -0.20239 },
  ...{ saturn: -0.25486, uranus: 0.24588, neptune: -0.95116 },
};

/** Angles in units of 10⁻⁸ radians, distances of 10⁻⁸ astronomical units. */
const UNIT = 1e-8;

/** Longitude, latitude and distance, two empty lines between them. */
function packPlanet(name: string, series: Orbit): string {
  const corrections = [CORRECTIONS[name] ?? 0, -3].map((each) => (each * ARCSECOND) / UNIT);
  const least = /uranus|neptune|pluto/.test(name) ? LEAST_OF_OUTER : LEAST;
  const pack = (coordinate: Coordinate) => {
    const inUnits = series[coordinate].map((terms, block) =>
      terms.map(([amplitude = 0, ...argument], place) => {
        // The first term of a longitude is its constant part.
        const correction = coordinate === "L" && place === 0 ? (corrections[block] ?? 0) : 0;
        return [amplitude / series.divisor / UNIT + correction, ...argument];
      }),
    );
    const size = coordinate === "R" ? (series.R[0]?.[0]?.[0] ?? 0) / series.divisor : 1;
    const arcseconds = UNIT / size / ARCSECOND;
    const time = SKY.centuries / 10;
    return packSeries(withoutSmall(inUnits, arcseconds, time, least), arcseconds, [1, time], SKY);
  };
  // The calendars have a longitude of the Earth already.
  return (name === "earth" ? (["B", "R"] as const) : (["L", "B", "R"] as const)).map(pack).join("\n\n\n");
}

write(
  "planets",
  "Heliocentric places, VSOP87 D (Bretagnon and Francou, 1988); for Pluto see tools/data/README.md.",
  Object.fromEntries(Object.entries(planets).map(([name, series]) => [name.toUpperCase(), packPlanet(name, series)])),
);

const { qb, sb } = read("calendar-corrections");
write("corrections", "Days of history; sources and licence (CC BY-SA 3.0) in tools/data/README.md.", {
  qb: packCorrections(qb),
  sb: packCorrections(sb),
});
