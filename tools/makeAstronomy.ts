/**
 * Makes the data modules of engines/astronomy from the published series and the corrections of history.
 * Run it with `npx tsx tools/makeAstronomy.ts`.
 */
import { readFileSync, writeFileSync } from "node:fs";

type Series = readonly (readonly number[])[][];

const ARCSECOND = Math.PI / 180 / 3600;

/** What rounding a number may change in a result, in arcseconds, eighty centuries from J2000. */
const TOLERANCE = 1e-5;
const CENTURIES = 80;

const read = (name: string) => JSON.parse(readFileSync(`tools/data/${name}.json`, "utf8"));

/** The shortest number that stays within `error` of `value`. */
function shorten(value: number, error: number): number {
  for (let digits = 0; digits < 16; digits++) {
    const short = Number(value.toFixed(digits));
    if (Math.abs(short - value) <= error) return short === 0 ? 0 : short;
  }
  return value;
}

/** A line a term (amplitude, phase, factors of time), an empty line between the blocks. */
function packSeries(series: Series, arcseconds: number, powers: readonly number[]): string {
  const [, time = 1] = powers;
  return series
    .map((terms, block) => {
      const scale = arcseconds * time ** block;
      return terms.map(([amplitude = 0, ...argument]) => {
        const phaseError = TOLERANCE / Math.max(Math.abs(amplitude) * scale, TOLERANCE);
        const shortened = argument.map((factor, power) => shorten(factor, phaseError / (powers[power] ?? 1)));
        return [shorten(amplitude, TOLERANCE / scale), ...shortened].join(" ");
      });
    })
    .map((lines) => lines.join("\n"))
    .join("\n\n");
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

const { earth } = read("planets");
write("earthLongitude", "Heliocentric longitude of the Earth, VSOP87 D (Bretagnon and Francou, 1988).", {
  EARTH_LONGITUDE: packSeries(earth.L, 1 / earth.divisor / ARCSECOND, [1, CENTURIES / 10]),
});

const { L: moon } = read("moon");
write("moonLongitude", "Longitude of the Moon, ELP/MPP02 (Chapront and Francou, 2003).", {
  MOON_LONGITUDE: packSeries(moon, 1, [1, CENTURIES, CENTURIES ** 2 / 1e4, CENTURIES ** 3 / 1e8, CENTURIES ** 4 / 1e8]),
});

const { qb, sb } = read("calendar-corrections");
write("corrections", "Days of history; sources and licence (CC BY-SA 3.0) in tools/data/README.md.", {
  qb: packCorrections(qb),
  sb: packCorrections(sb),
});
