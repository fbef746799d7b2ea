const lengths = [31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];

/** Whether a year has a 29 February: the Julian rule before 1600, which parts no year that lies after the reform. */
export const isLeapYear = (year: number) => year % 4 === 0 && (year < 1600 || year % 100 !== 0 || year % 400 === 0);

const isReform = (year: number, month: number) => year === 1582 && month === 10;

/** Ten days were dropped when the Gregorian calendar began: 4 October 1582 is followed by the 15th. */
export const isDroppedDay = (year: number, month: number, day: number) => isReform(year, month) && day > 4 && day < 15;

/** The number that the last day of a month bears. */
export const lastDayOfMonth = (year: number, month: number) =>
  (lengths[month - 1] ?? 0) + (month === 2 && isLeapYear(year) ? 1 : 0);

export const daysOfMonth = (year: number, month: number) =>
  lastDayOfMonth(year, month) - (isReform(year, month) ? 10 : 0);
