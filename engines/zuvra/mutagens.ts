/*
 * Turns four-letter texts, one for each stem, into maps from star to transformation. A caller's
 * text replaces the whole row of its stem, and the other stems keep the usual one.
 */
import { HEAVENLY_STEMS, type HeavenlyStemName, MUTAGENS, type Mutagen, type StarName } from "./names.ts";

/** The four stars that each stem transforms, 禄 first. */
export type ZiweiMutagenConfig = Readonly<Record<HeavenlyStemName, ReadonlyMap<StarName, Mutagen>>>;

/** A letter for each of the four stars. Schools differ on some stems. */
type StemTexts = Readonly<Record<HeavenlyStemName, string>>;

const usual: StemTexts = {
  甲: "廉破武阳",
  乙: "机梁紫阴",
  丙: "同机昌廉",
  丁: "阴同机巨",
  戊: "贪阴右机",
  己: "武贪梁曲",
  庚: "阳武阴同",
  辛: "巨阳曲昌",
  壬: "梁紫辅武",
  癸: "破巨阴贪",
};

const stars = new Map<string, StarName>([
  ["紫", "紫微"],
  ["机", "天机"],
  ["阳", "太阳"],
  ["武", "武曲"],
  ["同", "天同"],
  ["廉", "廉贞"],
  ["府", "天府"],
  ["阴", "太阴"],
  ["贪", "贪狼"],
  ["巨", "巨门"],
  ["相", "天相"],
  ["梁", "天梁"],
  ["破", "破军"],
  ["辅", "左辅"],
  ["右", "右弼"],
  ["昌", "文昌"],
  ["曲", "文曲"],
]);

export const ZiweiMutagenConfig = {
  fromValues(texts: Partial<StemTexts> = {}): ZiweiMutagenConfig {
    const chosen = { ...usual, ...texts };
    const rows = HEAVENLY_STEMS.map((stem) => [stem, transformations(chosen[stem])]);
    return Object.fromEntries(rows);
  },
};

/**
 * The place of a letter decides the transformation: 廉破武阳 gives 廉贞 禄, 破军 权, 武曲 科 and 太阳 忌. Each
 * letter must be a key of `stars`, for the cast hides a miss from the compiler.
 */
const transformations = (text: string) =>
  new Map(Array.from(text, (letter, place) => [stars.get(letter) as StarName, MUTAGENS[place] as Mutagen]));
