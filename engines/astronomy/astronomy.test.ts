import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { qb, sb } from "./data/corrections.ts";
import { unpackCorrections } from "./history.ts";
import { calcShuo, dtCalc, msaLon, msaLonT, msaLonT2, saLon, saLonT, saLonT2 } from "./index.ts";

test.each([
  [-4000, 108371.7],
  [1900, -2.3],
  [2000, 63.87],
  [2024, 69.1752],
  [2049.999, 73.12],
  [2050, 71.0457],
  [2150, 317.59],
  [2200, 427.64],
])("in the year %f uniform time is ahead by %f seconds", (year, seconds) => {
  expect(dtCalc(year)).toBeCloseTo(seconds, 2);
});

test("the moment found for a longitude has that longitude, four thousand years around today", () => {
  const arcsecond = Math.PI / 180 / 3600;
  const minute = 1 / 36525 / 24 / 60;
  for (let turn = -2000; turn <= 2000; turn += 77) {
    const sun = turn * 2 * Math.PI;
    expect(Math.abs(saLon(saLonT(sun), -1) - sun)).toBeLessThan(0.1 * arcsecond);
    expect(Math.abs(saLonT2(sun) - saLonT(sun))).toBeLessThan(20 * minute);
    const moon = turn * 12 * 2 * Math.PI;
    expect(Math.abs(msaLon(msaLonT(moon), -1, -1) - moon)).toBeLessThan(2 * arcsecond);
    expect(Math.abs(msaLonT2(moon) - msaLonT(moon))).toBeLessThan(30 * minute);
  }
});

test("the packed corrections are those of the source", () => {
  const source = JSON.parse(readFileSync("tools/data/calendar-corrections.json", "utf8"));
  const digits = (corrections: Int8Array) => Array.from(corrections, (days) => (days + 3) % 3).join("");
  expect(digits(unpackCorrections(qb, source.qb.length))).toBe(source.qb);
  expect(digits(unpackCorrections(sb, source.sb.length))).toBe(source.sb);
});

test("one month of the year −103 begins a day after its mean new moon", () => {
  expect(calcShuo(1683460 - 2451545)).toBe(1683461 - 2451545);
});
