/*
 * Builds tiny programs around one expression each with the app's tree shaking, runs the result and
 * compares its answer. It also looks into the code for two data tables: the Earth's has to be
 * there, that of Mars must have been dropped.
 */
import { build, loadConfigFromFile, type Rolldown } from "vite";
import { expect, test } from "vitest";
import { EARTH_LONGITUDE } from "./astronomy/data/earthLongitude.ts";
import { MARS } from "./astronomy/data/planets.ts";

/** Bundles a line of code as the app is bundled. */
async function bundled(code: string): Promise<string> {
  const settings = await loadConfigFromFile({ command: "build", mode: "production" });
  // The build below reads no config file, so the app's setting is carried over here; where there
  // is none, false turns tree shaking off.
  const treeshake = settings?.config.build?.rolldownOptions?.treeshake ?? false;
  const entry = {
    name: "entry",
    resolveId: (id: string) => (id === "entry" ? id : null),
    load: (id: string) => (id === "entry" ? code : null),
  };
  const output = await build({
    configFile: false,
    logLevel: "silent",
    plugins: [entry],
    build: { write: false, rolldownOptions: { input: "entry", preserveEntrySignatures: "strict", treeshake } },
  });
  const [chunk] = (output as Rolldown.RolldownOutput).output;
  return chunk.code;
}

test.each([
  ["lunar_calendar", "Solar", "Solar.fromYmd(2024, 2, 10).getLunar()", "二〇二四年正月初一"],
  ["kairal", "SolarDay", "SolarDay.fromYmd(2024, 2, 10).getLunarDay()", "农历甲辰年正月初一"],
  ["kairal", "LunarFestival", "LunarFestival.fromIndex(2024, 0)", "农历甲辰年正月初一 春节"],
])("a bundle with %s's %s alone answers %s", async (engine, name, expression, expected) => {
  const line = `import { ${name} } from "#engines/${engine}/index.ts"; export const answer = String(${expression});`;
  const code = await bundled(line);
  // A data URL has nothing to resolve relative imports against, so the one chunk must hold all it
  // needs.
  const { answer } = await import(/* @vite-ignore */ `data:text/javascript,${encodeURIComponent(code)}`);
  expect(answer).toBe(expected);
  // Solar terms need a Sun and a Moon, and no planets.
  expect(code).toContain(EARTH_LONGITUDE.slice(0, 100));
  expect(code).not.toContain(MARS.slice(0, 100));
});
