import { modulo } from "#engines/modulo.ts";

export const BRANCHES = ["子", "丑", "寅", "卯", "辰", "巳", "午", "未", "申", "酉", "戌", "亥"] as const;
export type Branch = (typeof BRANCHES)[number];

export type Palace = Branch | "艮" | "巽" | "坤" | "乾" | "中";

/** The ring around the centre: the branches, with the four corners between them. */
export const SIXTEEN = Array.from("子丑艮寅卯辰巽巳午未坤申酉戌乾亥") as readonly Palace[];

/** The eight palaces that 太乙 walks through, as they lie in the ring, by their numbers. */
export const EIGHT = [8, 3, 4, 9, 2, 7, 6, 1];

const NUMBERED: readonly Palace[] = ["乾", "午", "艮", "卯", "中", "酉", "坤", "子", "巽"];

export const numbered = (number: number) => at(NUMBERED, number - 1);

/** What stands at a place of a ring, however many rounds on or back that is. */
export const at = <Entry>(ring: readonly Entry[], place: number) => ring[modulo(place, ring.length)] as Entry;
