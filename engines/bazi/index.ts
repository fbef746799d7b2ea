export { BaZiUtil } from "./BaZiUtil.ts";
export type { SiZhuTimeInfo } from "./birthTimesOfPillars.ts";
export { KairalBaZiUtil } from "./KairalBaZiUtil.ts";
export { LunarDisplayUtil } from "./LunarDisplayUtil.ts";
export type { LunarDateInfo, LunarMonthInfo } from "./lunarConversion.ts";
export type { CurrentSizhuInfo } from "./pillarsOfMoment.ts";
export { readBirthTime } from "./readBirthTime.ts";
