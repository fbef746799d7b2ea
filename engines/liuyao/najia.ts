import { branchElement, elementAfter, relationOf } from "./elements.ts";
import { flip, hexagramCode, TRIGRAMS, type Trigram } from "./hexagrams.ts";

/** The relatives, in the order in which their elements follow that of the palace. */
export const RELATIVES = ["兄弟", "子孙", "妻财", "官鬼", "父母"] as const;
export type Relative = (typeof RELATIVES)[number];

/** How a hexagram is charted: its palace, and the stem and branch of each line. */
export interface LiuyaoNaJiaChart {
  readonly code: string;
  readonly palaceCode: string;
  readonly palaceElement: string;
  /** The place in the palace: 1 the pure hexagram, 2 to 6 the generations, 7 游魂, 8 归魂. */
  readonly palaceOrder: number;
  /** 世 stands on this line, counted from 1 at the bottom. */
  readonly worldLine: number;
  /** Of the six lines, the bottom one first. */
  readonly stems: string;
  readonly branches: string;
}

/** Which lines change from each hexagram of a palace to the next, and where 世 stands in it. */
const generations: readonly (readonly [changes: readonly number[], worldLine: number])[] = [
  [[], 6],
  [[1], 1],
  [[2], 2],
  [[3], 3],
  [[4], 4],
  [[5], 5],
  [[4], 4],
  [[1, 2, 3], 3],
];

const charts: ReadonlyMap<string, LiuyaoNaJiaChart> = new Map([...TRIGRAMS].flatMap(palaceOf));

function palaceOf([palaceCode, { element }]: [string, Trigram]): [string, LiuyaoNaJiaChart][] {
  let code = palaceCode + palaceCode;
  return generations.map(([changes, worldLine], index) => {
    code = flip(code, changes);
    const lines = { stems: stemsForCode(code), branches: branchesForCode(code) };
    return [code, { code, palaceCode, palaceElement: element, palaceOrder: index + 1, worldLine, ...lines }];
  });
}

/** The chart of a hexagram by its name, or nothing for any other text. */
export const forHexagram = (name: string): LiuyaoNaJiaChart | undefined => charts.get(hexagramCode(name) ?? "");

/** What the branch of a line is to the palace. */
export const relativeFor = (palaceElement: string, branch: string): Relative | "" =>
  relationOf(RELATIVES, palaceElement, branchElement(branch));

export const elementForRelative = (palaceElement: string, relative: Relative): string =>
  elementAfter(palaceElement, RELATIVES.indexOf(relative));

/** The branches of the palace's pure hexagram, the bottom one first, and its stems. */
export const pureChart = ({ palaceCode }: LiuyaoNaJiaChart) => charts.get(palaceCode + palaceCode) as LiuyaoNaJiaChart;

function stemsForCode(code: string): string {
  const [lower, upper] = trigramsOf(code);
  return lower.stems[0].repeat(3) + upper.stems[1].repeat(3);
}

function branchesForCode(code: string): string {
  const [lower, upper] = trigramsOf(code);
  return lower.branches[0] + upper.branches[1];
}

function trigramsOf(code: string) {
  return [code.slice(0, 3), code.slice(3)].map((half) => TRIGRAMS.get(half)) as [Trigram, Trigram];
}
