import { KairalBaZiUtil } from "#engines/bazi/index.ts";
import { EarthBranch, HeavenStem } from "#engines/kairal/index.ts";
import type { Column } from "./Column.ts";

/** What a pillar is to the stem from which the chart is read. */
export interface Reading {
  /** 主星: the ten god of the stem. */
  zhuXing: string;
  /** 副星: the ten gods of the hidden stems. */
  fuXing: readonly string[];
  /** 星运: the growth stage on the branch. */
  xingYun: string;
}

export const Reading = {
  /** From the day stem, as charts are read. */
  fromDay: ({ zhuXing, cangGanShiShen, xingYun }: Column): Reading => ({ zhuXing, fuXing: cangGanShiShen, xingYun }),

  /** From any other stem (换太极点). */
  fromStem(stem: string, { tianGan, diZhi }: Column): Reading {
    if (![stem, tianGan].every(isStem) || !isBranch(diZhi)) return { zhuXing: "", fuXing: [], xingYun: "" };
    const self = HeavenStem.fromName(stem);
    return {
      zhuXing: self.getTenStar(HeavenStem.fromName(tianGan)).getName(),
      fuXing: KairalBaZiUtil.getCangGanShiShen(stem, diZhi),
      xingYun: self.getTerrain(EarthBranch.fromName(diZhi)).getName(),
    };
  },
};

const isStem = (name: string) => HeavenStem.names.includes(name);
const isBranch = (name: string) => EarthBranch.names.includes(name);
