import { AppTheme } from "./AppTheme.ts";
import type { ColorKey } from "./colors.ts";

const members: Partial<Record<ColorKey, string>> = {
  wuxingWood: "甲乙寅卯木",
  wuxingFire: "丙丁巳午火",
  wuxingEarth: "戊己辰未戌丑土",
  wuxingMetal: "庚辛申酉金",
  wuxingWater: "壬癸亥子水",
};

/** The colour key of the element of each stem, branch and element. */
const keys = new Map(
  Object.entries(members).flatMap(([key, characters]) => Array.from(characters, (each) => [each, key as ColorKey])),
);

/** A text with its colour, or with the colours of its characters joined by ",". Unknown characters have none. */
interface ColorMap {
  text: string;
  color: string;
}

/** The colours of each character, or of each part of a text with commas, as the theme has them now. */
export function getColorMaps(text: string): ColorMap[] {
  const items = text.includes(",") ? text.split(",") : Array.from(text);
  return items.map((item) => ({ text: item, color: colorsIn(item).join(",") }));
}

/** The colour of the first character; several parts, and whatever has no element, have that of plain text. */
export function getGanZhiColor(text: string): string {
  const [first = ""] = text.split(",");
  const colors = colorsIn(text.includes(",") ? first : first.slice(0, 1));
  return colors.length === 1 && colors[0] ? colors[0] : AppTheme.color("textPrimary");
}

/** The characters of an hour that nobody knows have no colour of their own. */
export const UNKNOWN_GREY = "#999999";

/** The colour of 木, 火, 土, 金 or 水. */
export const getWxColor = (element: string): string =>
  /^[木火土金水]$/.test(element) ? AppTheme.color(keys.get(element) as ColorKey) : "#999999";

/** The element in the name of a na-yin: 金 of 海中金. */
export const getNaYinWx = (naYin: string): string => /[金木水火土]/.exec(naYin)?.[0] ?? "";

const colorsIn = (text: string) =>
  Array.from(text, (character) => keys.get(character)).flatMap((key) => (key ? [AppTheme.color(key)] : []));
