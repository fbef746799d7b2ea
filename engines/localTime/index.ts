export { SolarTimeCalculator } from "./SolarTimeCalculator.ts";
export { dateText, dayOf, later, timeText, type WallTime } from "./WallTime.ts";
export { type ZoneOffset, zoneOffset } from "./zoneOffset.ts";
