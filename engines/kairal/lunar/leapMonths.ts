import { leapYears } from "./leapYears.ts";

let leapMonths: Uint8Array | undefined;

/** Number of the leap month of a lunar year from −1 to 9999, 0 when it has none. */
export function leapMonthOf(year: number): number {
  if (year < 0) return 11;
  leapMonths ??= unpack();
  return leapMonths[year] as number;
}

function unpack(): Uint8Array {
  const months = new Uint8Array(10000);
  let year = -1;
  for (const letter of leapYears) {
    const code = Number.parseInt(letter, 36);
    year += Math.floor(code / 12) + 1;
    months[year] = (code % 12) + 1;
  }
  return months;
}
