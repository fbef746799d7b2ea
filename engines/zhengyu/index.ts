export { BRANCHES, type Branch, HOUSES, type HouseName, MANSIONS, PALACES, STARS, type StarName } from "./names.ts";
export type {
  House,
  LifePeriod,
  Motion,
  NatalStar,
  ShenshaOfBranches,
  Spot,
  Star,
  ZhengyuBirth,
  ZhengyuChart,
  ZhengyuFlow,
} from "./ZhengyuChart.ts";
export type { ZhengyuRules } from "./ZhengyuRules.ts";
