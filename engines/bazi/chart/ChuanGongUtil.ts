import { modulo } from "#engines/modulo.ts";
import { BRANCHES, STEMS } from "./pillarNames.ts";

/** The spirits of a year, from its own branch on. */
export const CHUAN_GONG_SPIRITS = [
  ...["太岁", "青龙", "丧门", "六合", "官符", "小耗"],
  ...["大耗", "朱雀", "白虎", "贵神", "吊客", "病符"],
] as const;

/** The branch in which each stem lodges. */
const LODGINGS = "寅卯巳午戌丑申酉亥子";
const lodgingOf = (stem: string) => (stem.length === 1 ? LODGINGS.charAt(STEMS.indexOf(stem)) : "");

const isBranch = (text: string) => text.length === 1 && BRANCHES.includes(text);

/** 串宫: the twelve year spirits on the pillars of a chart. */
export const ChuanGongUtil = {
  /** The branch that the spirits start from: 2 by the day stem, 3 by the flowing year, else by the luck period. */
  taiSuiBranch(dayStem: string, daYun: string, method: number, liuNian: string): string | undefined {
    const pillar = method === 3 ? liuNian : daYun;
    const branch = method === 2 ? lodgingOf(dayStem) : pillar.length === 2 ? pillar.charAt(1) : "";
    return isBranch(branch) ? branch : undefined;
  },

  /** "-" when there is none. */
  branchSpirit(branch: string, taiSui: string | undefined): string {
    if (!isBranch(branch) || !taiSui || !isBranch(taiSui)) return "-";
    return CHUAN_GONG_SPIRITS[modulo(BRANCHES.indexOf(branch) - BRANCHES.indexOf(taiSui), 12)] as string;
  },

  stemSpirit: (stem: string, taiSui: string | undefined): string => ChuanGongUtil.branchSpirit(lodgingOf(stem), taiSui),
};
