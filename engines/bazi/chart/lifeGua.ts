import { modulo } from "#engines/modulo.ts";

/** The trigrams by their lines, the lowest one counting 1 and a yang line being set, and where each has its place. */
const TRIGRAMS = [
  ["坤", "西南"],
  ["震", "东"],
  ["坎", "北"],
  ["兑", "西"],
  ["艮", "东北"],
  ["离", "南"],
  ["巽", "东南"],
  ["乾", "西北"],
] as const;
type Trigram = (typeof TRIGRAMS)[number][0];

/** By the number of a year, from 1 on. The fifth has no trigram of its own: 坤 for a man, 艮 for a woman. */
const NUMBERED = "坎坤震巽?乾兑艮离";

/** Which lines change on the way to each good direction, and the star that rules it. */
const CHANGES = [
  ["生气", "贪狼木", 0b100],
  ["天医", "巨门土", 0b011],
  ["延年", "武曲金", 0b111],
  ["伏位", "辅弼木", 0b000],
] as const;

export interface LifeGua {
  readonly gua: Trigram;
  readonly group: "东四命" | "西四命";
  readonly directions: readonly { readonly name: string; readonly term: string; readonly direction: string }[];
}

/** Whether each line of a trigram is yang, the top one first. */
export function linesOfTrigram(name: string): readonly boolean[] {
  const lines = TRIGRAMS.findIndex((trigram) => trigram[0] === name);
  return [0b100, 0b010, 0b001].map((line) => lines > 0 && (lines & line) > 0);
}

/** The life gua of a man (0) or a woman (any other gender), by the year that the year pillar names. */
export function lifeGua(year: number, gender: number): LifeGua {
  // Digits added until one is left are the remainder by nine.
  const number = modulo((gender === 0 ? 11 - year : 4 + year) - 1, 9);
  const gua = (number === 4 ? (gender === 0 ? "坤" : "艮") : NUMBERED.charAt(number)) as Trigram;
  const lines = TRIGRAMS.findIndex(([name]) => name === gua);
  return {
    gua,
    group: "坎离震巽".includes(gua) ? "东四命" : "西四命",
    directions: CHANGES.map(([name, term, changed]) => ({
      name,
      term,
      direction: `${TRIGRAMS[lines ^ changed]?.[1]}方`,
    })),
  };
}
