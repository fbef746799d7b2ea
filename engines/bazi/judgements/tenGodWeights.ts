import { TenStar } from "#engines/kairal/index.ts";
import type { FourPillars } from "../birth/fourPillars.ts";
import { TEN_GOD_GROUPS } from "../chart/tenGodGroups.ts";
import { weighedStems, weightOf } from "../chart/weighedStems.ts";

/** How heavy each ten god and each of their groups is in a chart. The day stem itself does not count. */
export type TenGodWeights = (name: string) => number;

export function tenGodWeights(pillars: FourPillars): TenGodWeights {
  const dayStem = pillars[2].getHeavenStem();
  const stems = weighedStems(pillars).filter((_, place) => place !== 2);
  const single = TenStar.names.map((name) => {
    const own = stems.filter(({ stem }) => dayStem.getTenStar(stem).getName() === name);
    return [name, weightOf(own)] as const;
  });
  const grouped = TEN_GOD_GROUPS.map((name, i) => {
    const [one = 0, other = 0] = single.slice(2 * i, 2 * i + 2).map(([, weight]) => weight);
    return [name, one + other] as const;
  });
  const weights = new Map<string, number>([...single, ...grouped]);
  return (name) => weights.get(name) ?? 0;
}

/** 财星49.2分 */
export const pointsOf = (weights: TenGodWeights, name: string) => `${name}${weights(name) / 10}分`;

/** Of equals, the one that stands first. */
export const heaviest = <Name extends string>(weights: TenGodWeights, names: readonly Name[]): Name =>
  names.reduce((best, name) => (weights(name) > weights(best) ? name : best));
