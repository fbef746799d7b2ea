export { SolarTimeCalculator } from "./SolarTimeCalculator.ts";
export { later, type WallTime } from "./WallTime.ts";
export { type ZoneOffset, zoneOffset } from "./zoneOffset.ts";
