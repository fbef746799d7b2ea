import {
  BRANCHES,
  type Branch,
  fromPalaces,
  HOUSES,
  type HouseName,
  houseAt,
  PALACES,
  type ZhengyuChart,
} from "#engines/zhengyu/index.ts";

/** What a palace speaks of. Where houses have borders of their own, the middle of the palace decides. */
export const houseOf = (chart: ZhengyuChart, branch: Branch): HouseName =>
  houseAt(chart, fromPalaces(chart, PALACES.indexOf(branch) + 0.5));

/** The houses that a star rules. */
export const ruledBy = (chart: ZhengyuChart, star: string): HouseName[] => [
  ...new Set(
    BRANCHES.filter((branch) => chart.governors[branch].star === star).map((branch) => houseOf(chart, branch)),
  ),
];

/** 对宫 and 三方宫 */
export function aroundHouse(house: HouseName) {
  const at = (steps: number) => HOUSES[(HOUSES.indexOf(house) + steps) % 12] as HouseName;
  return { opposite: at(6), trines: [at(4), at(8)] };
}
