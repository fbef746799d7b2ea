import { BRANCHES, type Branch, HOUSES, type HouseName, PALACES, type ZhengyuChart } from "#engines/zhengyu/index.ts";

/** What a palace speaks of. Where houses have borders of their own, the middle of the palace decides. */
export function houseOf({ houses, periods, palaceStarts }: ZhengyuChart, branch: Branch): HouseName {
  const place = PALACES.indexOf(branch);
  const [start = 0, end = 0] = [palaceStarts[place], palaceStarts[(place + 1) % 12]];
  const middle = start + ((end - start + 360) % 360) / 2;
  const house = houses
    ? houses.toSorted((a, b) => ((middle - a.start + 360) % 360) - ((middle - b.start + 360) % 360))[0]
    : periods.find(({ palace }) => palace === branch);
  return house?.name ?? "命宫";
}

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
