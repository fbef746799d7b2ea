import { PALACE_LETTERS, PALACE_NAMES, PALACE_TITLES, type PalaceName } from "#engines/zuvra/index.ts";

/** 兄弟 is 兄弟宫 in full, and 兄 in 大兄. */
export const palaceTitle = (name: PalaceName) => PALACE_TITLES[PALACE_NAMES.indexOf(name)] ?? "命宫";
export const palaceLetter = (name: PalaceName) => PALACE_LETTERS[PALACE_NAMES.indexOf(name)] ?? "命";
