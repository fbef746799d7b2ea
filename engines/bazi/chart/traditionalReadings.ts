import type { SixtyCycle } from "#engines/kairal/index.ts";

/** What tradition reads from the place of a pillar, year to hour. */
export const PLACES = [
  { zhuName: "年柱", gongWei: ["祖上宫"], nianLing: "1-16岁", renJi: ["祖辈", "长辈"] },
  { zhuName: "月柱", gongWei: ["父母宫", "兄弟宫"], nianLing: "17-32岁", renJi: ["父母", "手足", "同事"] },
  { zhuName: "日柱", gongWei: ["己身宫", "夫妻宫"], nianLing: "33-48岁", renJi: ["自己", "伴侣"] },
  { zhuName: "时柱", gongWei: ["子女宫"], nianLing: "49岁以后", renJi: ["子女", "晚辈"] },
] as const;

/** The part of the body and the organ of each stem, 甲 to 癸. */
export const STEM_BODIES = [
  ["头", "胆"],
  ["项", "肝"],
  ["肩", "小肠"],
  ["胸", "心"],
  ["胁", "胃"],
  ["腹", "脾"],
  ["脐", "大肠"],
  ["股", "肺"],
  ["胫", "膀胱"],
  ["足", "肾"],
] as const;

/** The same of each branch, 子 to 亥. */
export const BRANCH_BODIES = [
  ["耳", "膀胱"],
  ["肚", "脾"],
  ["手", "胆"],
  ["指", "肝"],
  ["肩胸", "脾"],
  ["面齿", "咽喉"],
  ["眼", "心神"],
  ["脊梁", "胃"],
  ["经络", "大肠"],
  ["精血", "小肠"],
  ["腿足", "命门"],
  ["头", "肾"],
] as const;

/** The relatives that a ten god stands for, of a man and of a woman. */
const RELATIVES: Readonly<Record<string, readonly [man: string, woman: string]>> = {
  比肩: ["兄弟", "姐妹"],
  劫财: ["姐妹", "兄弟"],
  食神: ["岳母", "女儿"],
  伤官: ["祖母", "儿子"],
  偏财: ["父亲", "父亲,婆婆"],
  正财: ["妻子", "姑母"],
  七杀: ["儿子", "夫家手足"],
  正官: ["女儿", "丈夫"],
  偏印: ["祖父", "祖父"],
  正印: ["母亲", "母亲"],
};

export const relativesOf = (tenGod: string, isWoman: boolean): string => RELATIVES[tenGod]?.[isWoman ? 1 : 0] ?? "";

/** A pillar read by itself, by what its stem sits on: 甲子坐正印. */
export function ownReading(pillar: SixtyCycle): string {
  const main = pillar.getEarthBranch().getHideHeavenStemMain();
  return `${pillar}坐${pillar.getHeavenStem().getTenStar(main)}`;
}
