import { elementOf, produces, restrains } from "../chart/elements.ts";

/** How the element of one character acts on that of its neighbour. */
export interface WuXingCirculationRelation {
  /** 0 to 3 the stems, 4 to 7 the branches below them; whoever acts comes first. */
  readonly indexList: readonly [from: number, to: number];
  readonly relation: "助" | "生" | "克";
}

export const NEIGHBOURS: readonly (readonly [number, number])[] = [
  [0, 1],
  [1, 2],
  [2, 3],
  [4, 5],
  [5, 6],
  [6, 7],
  [0, 4],
  [1, 5],
  [2, 6],
  [3, 7],
];

/** The ten links between the four stems and the four branches of a chart. */
export function wuxingCirculation(stems: readonly string[], branches: readonly string[]): WuXingCirculationRelation[] {
  const elements = [...stems, ...branches].map(elementOf);
  return NEIGHBOURS.map(([a, b]) => {
    const [one, other] = [elements[a], elements[b]];
    if (!one || !other) throw new RangeError("four stems and four branches are needed");
    if (one.equals(other)) return { indexList: [a, b], relation: "助" };
    const isActive = produces(one, other) || restrains(one, other);
    const isProduction = produces(one, other) || produces(other, one);
    return { indexList: isActive ? [a, b] : [b, a], relation: isProduction ? "生" : "克" };
  });
}
