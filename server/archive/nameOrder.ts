import { atFirstUse } from "#engines/atFirstUse.ts";

const FIRST = 0x4e00;
const LAST = 0x9fff;

/** Its first character of each letter, and then the first one that nobody reads aloud. */
const STARTS = "吖八嚓哒妸发旮哈丌咔垃呣拿喔趴七然仨他挖夕丫帀㐀";
const LETTERS = "ABCDEFGHJKLMNOPQRSTWXYZ";

/** Surnames that are read otherwise than the same characters in other words, each with one that sounds like them. */
const SURNAMES: Readonly<Record<string, string>> = {
  ...{ 曾: "增", 翟: "宅", 查: "扎", 祭: "债", 单: "善", 單: "善", 召: "绍", 折: "舌", 解: "谢", 仇: "求", 覃: "秦" },
  ...{ 区: "欧", 區: "欧", 乐: "月", 樂: "月", 种: "虫", 繁: "婆", 秘: "必", 钭: "透", 鈄: "透", 乜: "聂" },
  ...{ 尉迟: "玉", 尉遲: "玉", 长孙: "掌", 長孫: "掌", 万俟: "莫", 萬俟: "莫" },
};

/** Under which letter a name stands when nobody reads it aloud. It sorts behind all others. */
export const NO_LETTER = "~";

/** All common characters by their reading, each with its place. */
const ranks = atFirstUse(() => {
  const characters = Array.from({ length: LAST - FIRST + 1 }, (_, i) => String.fromCharCode(FIRST + i));
  const inOrder = [...characters, STARTS.at(-1) as string].sort(new Intl.Collator("zh-u-co-pinyin").compare);
  return new Map(inOrder.map((character, rank) => [character, rank]));
});

const starts = atFirstUse(() => Array.from(STARTS, (character) => ranks().get(character) as number));

/** Where a name stands in the archive: its letter, and a text by which those of a letter sort as they are read. */
export function placeInOrder(name: string): { letter: string; sortKey: string } {
  const heard = (SURNAMES[name.slice(0, 2)] ?? SURNAMES[name.slice(0, 1)] ?? name.slice(0, 1)) + name.slice(1);
  return { letter: letterOf(heard), sortKey: Array.from(heard.toLowerCase(), sortSign).join("") };
}

function letterOf(name: string): string {
  const rank = ranks().get(name.charAt(0));
  if (rank !== undefined) return LETTERS[starts().findLastIndex((start) => start <= rank)] ?? NO_LETTER;
  const [latin] = /^[A-Z]/.exec(name.normalize("NFD").toUpperCase()) ?? [];
  return latin ?? NO_LETTER;
}

/** A character whose code is the rank of this one. */
function sortSign(character: string): string {
  const rank = ranks().get(character);
  return rank === undefined ? character : String.fromCharCode(FIRST + rank);
}
