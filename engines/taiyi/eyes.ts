import { BRANCHES, type Branch } from "#engines/calendarNames.ts";
import { at } from "#engines/modulo.ts";
import { type Palace, SIXTEEN } from "./palaces.ts";

/** 72 ju, of the two kinds that halves of the year have. */
export interface Ju {
  readonly ju: number;
  readonly isYang: boolean;
}

const WALK = [1, 2, 3, 4, 6, 7, 8, 9];

/** The number of the palace where 太乙 stands: three ju in each, and never in the middle. */
export const taiyiNumber = ({ ju, isYang }: Ju) => {
  const step = Math.floor((ju - 1) / 3);
  return at(WALK, isYang ? step : -1 - step);
};

/** 文昌 goes around in 18 ju and stays two in some corners. */
const WENCHANG = {
  yang: Array.from("申酉戌乾乾亥子丑艮寅卯辰巽巳午未坤坤") as Palace[],
  yin: Array.from("寅卯辰巽巽巳午未坤申酉戌乾亥子丑艮艮") as Palace[],
};

/** What the ju and 太岁, the branch that rules what is counted, put into the ring. */
export function eyesOf({ ju, isYang }: Ju, ruler: Branch) {
  const placeOf = (palace: Palace) => SIXTEEN.indexOf(palace);
  const wenchang = at(isYang ? WENCHANG.yang : WENCHANG.yin, ju - 1);
  const partner = at(BRANCHES, 1 - BRANCHES.indexOf(ruler));
  const counter = at(BRANCHES, (isYang ? 3 : 9) - ju);
  const from = placeOf(wenchang);
  return {
    文昌: wenchang,
    太岁: ruler,
    合神: partner,
    计神: counter,
    始击: at(SIXTEEN, from + placeOf("艮") - placeOf(counter)),
    定目: at(SIXTEEN, from + placeOf(ruler) - placeOf(partner)),
  };
}
