import type { Branch } from "#engines/calendarNames.ts";
import { at } from "#engines/modulo.ts";

export type Palace = Branch | "艮" | "巽" | "坤" | "乾" | "中";

/** The ring around the centre: the branches, with the four corners between them. */
export const SIXTEEN: readonly Palace[] = Array.from("子丑艮寅卯辰巽巳午未坤申酉戌乾亥") as Palace[];

/** The spirit that lives in each palace of the ring, and the land that lies below. */
export const HOUSES: Readonly<Record<Exclude<Palace, "中">, readonly [spirit: string, land: string]>> = {
  子: ["地主", "齐兖"],
  丑: ["阳德", "吴"],
  艮: ["和德", "青州"],
  寅: ["吕申", "燕"],
  卯: ["高丛", "徐州"],
  辰: ["太阳", "郑"],
  巽: ["大炅", "扬州"],
  巳: ["大神", "楚"],
  午: ["大威", "荆州"],
  未: ["天道", "秦"],
  坤: ["大武", "梁州"],
  申: ["武德", "晋"],
  酉: ["太簇", "赵雍"],
  戌: ["阴主", "鲁"],
  乾: ["阴德", "冀州"],
  亥: ["大义", "卫"],
};

/** The eight palaces that 太乙 walks through, as they lie in the ring, by their numbers. */
export const EIGHT = [8, 3, 4, 9, 2, 7, 6, 1];

const NUMBERED: readonly Palace[] = ["乾", "午", "艮", "卯", "中", "酉", "坤", "子", "巽"];

export const numbered = (number: number) => at(NUMBERED, number - 1);
