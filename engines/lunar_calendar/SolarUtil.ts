const MONTH_LENGTHS = [31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];

/** Whether a year has a 29 February: Julian rule before 1600, which holds no year that the two rules judge apart. */
function isLeapYear(year: number): boolean {
  return year % 4 === 0 && (year < 1600 || year % 100 !== 0 || year % 400 === 0);
}

/** Ten days were dropped when the Gregorian calendar began: 4 October 1582 is followed by the 15th. */
function isReformMonth(year: number, month: number): boolean {
  return year === 1582 && month === 10;
}

function isDroppedDay(year: number, month: number, day: number): boolean {
  return isReformMonth(year, month) && day > 4 && day < 15;
}

function getDaysOfMonth(year: number, month: number): number {
  if (isReformMonth(year, month)) return 21;
  return (MONTH_LENGTHS[month - 1] ?? 0) + (month === 2 && isLeapYear(year) ? 1 : 0);
}

function getDaysOfYear(year: number): number {
  if (year === 1582) return 355;
  return isLeapYear(year) ? 366 : 365;
}

/** The Julian day at noon of a date: the number by which days are counted. */
function getDayNumber(year: number, month: number, day: number): number {
  const isGregorian = year * 372 + month * 31 + day > 588828;
  const [y, m] = month > 2 ? [year, month] : [year - 1, month + 12];
  const century = Math.floor(y / 100);
  const dropped = isGregorian ? century - Math.floor(century / 4) - 2 : 0;
  return Math.floor(365.25 * (y + 4716)) + Math.floor(30.6001 * (m + 1)) + day - dropped - 1524;
}

/** The day's position in its year, from 1 on. */
function getDaysInYear(year: number, month: number, day: number): number {
  return getDaysBetween(year, 1, 1, year, month, day) + 1;
}

function getDaysBetween(
  fromYear: number,
  fromMonth: number,
  fromDay: number,
  toYear: number,
  toMonth: number,
  toDay: number,
): number {
  refuseDroppedDay(fromYear, fromMonth, fromDay);
  refuseDroppedDay(toYear, toMonth, toDay);
  return getDayNumber(toYear, toMonth, toDay) - getDayNumber(fromYear, fromMonth, fromDay);
}

function refuseDroppedDay(year: number, month: number, day: number) {
  if (isDroppedDay(year, month, day)) throw new RangeError(`wrong solar year ${year} month ${month} day ${day}`);
}

export const SolarUtil = {
  isLeapYear,
  isReformMonth,
  isDroppedDay,
  refuseDroppedDay,
  getDaysOfMonth,
  getDaysOfYear,
  getDayNumber,
  getDaysInYear,
  getDaysBetween,
};
