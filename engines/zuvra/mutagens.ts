import { HEAVENLY_STEMS, type HeavenlyStemName, MUTAGENS, type Mutagen, type StarName } from "./names.ts";

/** What each stem transforms: the four stars, from 禄 to 忌. */
export type ZiweiMutagenConfig = Readonly<Record<HeavenlyStemName, ReadonlyMap<StarName, Mutagen>>>;

/** A letter for each star, 禄 first. */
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

const stars: ReadonlyMap<string, StarName> = new Map([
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
  /** The table of a person: a text that does not name four stars leaves its stem as usual. */
  fromValues(texts: Partial<StemTexts> = {}): ZiweiMutagenConfig {
    const rows = HEAVENLY_STEMS.map((stem) => [stem, transformations(texts[stem]) ?? transformations(usual[stem])]);
    return Object.fromEntries(rows);
  },
};

function transformations(text = ""): ReadonlyMap<StarName, Mutagen> | undefined {
  const named = Array.from(text, (letter) => stars.get(letter)).filter((star) => star !== undefined);
  return named.length === 4 ? new Map(named.map((star, place) => [star, MUTAGENS[place] as Mutagen])) : undefined;
}
