/**
 * Days of the civil calendar as one running number: Julian days, counted at noon.
 * The calendar is Julian up to 1582-10-04 and Gregorian from 1582-10-15, the day after.
 */
const FIRST_GREGORIAN_DAY = 2299161;

/** 2000-01-01, from which astronomers count. */
export const J2000 = 2451545;

export function toDayNumber(year: number, month: number, day: number): number {
  const gregorian = year * 372 + month * 31 + day >= 588829;
  const late = month > 2;
  const y = late ? year : year - 1;
  const m = late ? month : month + 12;
  const century = Math.floor(y / 100);
  const skipped = gregorian ? 2 - century + Math.floor(century / 4) : 0;
  return Math.floor(365.25 * (y + 4716)) + Math.floor(30.6001 * (m + 1)) + day + skipped - 1524;
}

export function fromDayNumber(dayNumber: number): [year: number, month: number, day: number] {
  let rest = dayNumber;
  if (dayNumber >= FIRST_GREGORIAN_DAY) {
    const century = Math.floor((dayNumber - 1867216.25) / 36524.25);
    rest += 1 + century - Math.floor(century / 4);
  }
  rest += 1524;
  const year = Math.floor((rest - 122.1) / 365.25);
  rest -= Math.floor(365.25 * year);
  const month = Math.floor(rest / 30.601);
  const day = rest - Math.floor(30.601 * month);
  return month > 13 ? [year - 4715, month - 13, day] : [year - 4716, month - 1, day];
}
