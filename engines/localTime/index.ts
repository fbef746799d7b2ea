export { SolarTimeCalculator } from "./SolarTimeCalculator.ts";
export { dateText, dayOf, later, timeText, type WallTime, wallTime } from "./WallTime.ts";
export { clockIn, type ZoneOffset, zoneOffset } from "./zoneOffset.ts";
export { zones } from "./zones.ts";
