import type { Place } from "../chat/moments.ts";

/** How a time stands among its neighbours, in a word. */
export const PLACE_WORDS: Readonly<Record<Place, string>> = {
  best: "最顺",
  good: "偏顺",
  middle: "平稳",
  hard: "费力",
  worst: "最吃力",
};

const DIGITS = "〇一二三四五六七八九";

/** 十一 for 11, up to 99. */
export function inChinese(number: number): string {
  const [tens, ones] = [Math.floor(number / 10), number % 10];
  const ten = tens > 1 ? `${DIGITS.charAt(tens)}十` : tens === 1 ? "十" : "";
  return ten + (ones > 0 || tens === 0 ? DIGITS.charAt(ones) : "");
}

/** A text sentence by sentence. */
export const sentencesOf = (text: string): readonly string[] => text.match(/[^。]+。/g) ?? [];
