import { eclipticAt, obliquity, toDegrees, toRadians, turned } from "#engines/astronomy/index.ts";
import type { Branch } from "#engines/calendarNames.ts";
import { modulo } from "#engines/modulo.ts";
import { lastBefore, toPalaces } from "./frame.ts";
import { HOUSES, type HouseName, PALACES } from "./names.ts";
import type { House, Spot, ZhengyuChart } from "./ZhengyuChart.ts";
import type { ZhengyuRules } from "./ZhengyuRules.ts";

const lifeOnEquator = (life: Spot, { hc }: Pick<ZhengyuRules, "hc">, t: number) =>
  hc === 0
    ? life.longitude
    : toDegrees(turned({ longitude: toRadians(life.longitude), latitude: 0 }, obliquity(t)).longitude);

/** 明极分宫制: twelve equal parts of the equator, 命宫 with the degree of life in its middle. */
export function housesOf(life: Spot, rules: ZhengyuRules, t: number): House[] {
  const middle = lifeOnEquator(life, rules, t);
  const shown = (rightAscension: number) =>
    rules.hc === 0 ? modulo(rightAscension, 360) : toDegrees(eclipticAt(toRadians(rightAscension), obliquity(t)));
  return HOUSES.map((name, i) => ({
    name,
    start: shown(middle + 30 * i - 15),
    centre: shown(middle + 30 * i),
  }));
}

type Houses = Pick<ZhengyuChart, "houses" | "life" | "palaceStarts" | "mansionStarts">;

/** The house that holds a degree of the circle. */
export function houseAt({ houses, life, ...frame }: Houses, longitude: number): HouseName {
  const [house] = houses
    ? lastBefore(
        houses.map(({ start }) => start),
        longitude,
      )
    : [Math.floor(toPalaces(frame, longitude)) - PALACES.indexOf(life.palace)];
  return HOUSES[modulo(house, 12)] as HouseName;
}

/** Tells in which house of a chart a star stands, be it of the birth or of a later moment. */
export function houseFinder({ life, rules }: Pick<ZhengyuChart, "life" | "rules">, t: number) {
  const lifePalace = PALACES.indexOf(life.palace);
  const middle = rules.gongzhi === 1 ? lifeOnEquator(life, rules, t) : 0;
  return (palace: Branch, rightAscension: number): HouseName => {
    const house =
      rules.gongzhi === 1 ? modulo(rightAscension - middle + 15, 360) / 30 : PALACES.indexOf(palace) - lifePalace;
    return HOUSES[modulo(Math.floor(house), 12)] as HouseName;
  };
}
