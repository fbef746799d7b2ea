export { BRANCHES, type Branch } from "#engines/calendarNames.ts";
export { degreeInWords } from "./degreeInWords.ts";
export { dignitiesOf } from "./dignities.ts";
export { fromPalaces, toPalaces } from "./frame.ts";
export { FULL_NAMES } from "./fullNames.ts";
export { houseAt } from "./houses.ts";
export { zhengyuFlow } from "./laterMoment.ts";
export { scaleOf } from "./lifePeriods.ts";
export { luminaryOf } from "./luminaryOf.ts";
export { HOUSES, type HouseName, MANSIONS, PALACES, STARS, type StarName } from "./names.ts";
export { zhengyuChart } from "./natalChart.ts";
export { BAD_PATTERNS, GOOD_PATTERNS } from "./patternConditions.ts";
export { RETURN_YEARS } from "./returnYears.ts";
export { elementOfStar, GOVERNOR_SCHEMES, STEM_SCHEMES } from "./schemes.ts";
export { emptyBranch, shownShensha } from "./shensha.ts";
export { type ShenshaKind, ZHENGYU_SHENSHA, type ZhengyuShenshaName } from "./shenshaNames.ts";
export { SHENSHA_NOTES } from "./shenshaNotes.ts";
export type {
  Motion,
  Spot,
  Star,
  ZhengyuBirth,
  ZhengyuChart,
  ZhengyuFlow,
} from "./ZhengyuChart.ts";
export type { ZhengyuRules } from "./ZhengyuRules.ts";
