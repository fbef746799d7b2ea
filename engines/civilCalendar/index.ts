export { clockFirstIn, clockIn } from "./clockIn.ts";
export { fromDayNumber, J2000, toDayNumber } from "./dayNumber.ts";
export { daysOfMonth, isDroppedDay, isLeapYear, lastDayOfMonth } from "./months.ts";
export { twoDigits } from "./twoDigits.ts";
