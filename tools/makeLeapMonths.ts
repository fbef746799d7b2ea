/**
 * Makes the data module of the leap months. Run it with `npx tsx tools/makeLeapMonths.ts`.
 * A letter a leap year, in base 36: 12 × (years since the last leap year − 1) + leap month − 1.
 */
import { readFileSync, writeFileSync } from "node:fs";

const yearsByMonth: number[][] = JSON.parse(readFileSync("tools/data/leap-months.json", "utf8"));

const leapYears = yearsByMonth.flatMap((years, month) => years.map((year) => ({ year, month })));
leapYears.sort((a, b) => a.year - b.year);
const letters = leapYears.map(({ year, month }, i) => {
  const gap = year - (leapYears[i - 1]?.year ?? -1);
  return (12 * (gap - 1) + month).toString(36);
});

writeFileSync(
  "engines/kairal/lunar/leapYears.ts",
  `// Made by tools/makeLeapMonths.ts. Sources and licence (CC BY-SA 3.0) in tools/data/README.md.

export const leapYears =
  "${letters.join("")}";
`,
);
