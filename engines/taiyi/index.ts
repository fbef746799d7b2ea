export type { TaiyiDoor } from "./doors.ts";
export type { LifeLimits } from "./limits.ts";
export { ALGORITHMS, LIFE, PAN_STYLES, type TaiyiMethod } from "./method.ts";
export { HOUSES, type Palace, SIXTEEN } from "./palaces.ts";
export type { Spirit } from "./spirits.ts";
export { spiritsIn, type TaiyiChart, taiyiChart } from "./taiyiChart.ts";
export { type TaiyiPlate, taiyiPlate } from "./taiyiPlate.ts";
