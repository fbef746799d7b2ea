export { fromDayNumber, J2000, toDayNumber } from "./dayNumber.ts";
export { daysOfMonth, isDroppedDay, isLeapYear, lastDayOfMonth } from "./months.ts";
