export { SolarTimeCalculator } from "./SolarTimeCalculator.ts";
export { dateText, dayOf, later, timeText, type WallTime, wallTime } from "./WallTime.ts";
export { type ZoneOffset, zoneOffset } from "./zoneOffset.ts";
