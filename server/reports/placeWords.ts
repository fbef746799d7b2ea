import type { Place } from "../readings/moments.ts";

/** How a time stands among its neighbours, in a word. */
export const PLACE_WORDS: Readonly<Record<Place, string>> = {
  best: "最顺",
  good: "偏顺",
  middle: "平稳",
  hard: "偏慢",
  worst: "最吃力",
};
