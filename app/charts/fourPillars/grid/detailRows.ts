import { text } from "#app/core/i18n/t.ts";
import type { ZhuData } from "#contract/baseChart.ts";
import type { SwitchKey } from "#contract/settings/SettingConfig.ts";
import type { Column } from "./Column.ts";
import type { Reading } from "./Reading.ts";

/** One kind of fact that every pillar has. */
export interface Fact<Shown extends Column = Column> {
  label: string;
  /** The setting that hides the row. */
  setting: SwitchKey;
  /** What stands under a pillar, line by line. */
  lines: (pillar: Shown, reading: Reading) => readonly string[];
  /** Rows that are more than plain lines: in the colours of elements, or with a grey first line. */
  look?: "naYin" | "yiZhuLunMing" | "relatives";
}

/** The facts below the pillars, from top to bottom. The shensha come after them. */
export const detailRows: readonly Fact<ZhuData>[] = [
  { label: text("星运"), setting: "showXingYun", lines: (_, { xingYun }) => [xingYun] },
  { label: text("自坐"), setting: "showZiZuo", lines: ({ ziZuo }) => [ziZuo] },
  { label: text("空亡"), setting: "showKongWang", lines: ({ kongWang }) => [kongWang] },
  { label: text("纳音"), setting: "showNaYin", lines: ({ naYin }) => [naYin], look: "naYin" },
  {
    label: text("一柱论命"),
    setting: "showYiZhuLunMing",
    lines: ({ yiZhuLunMing }) => [yiZhuLunMing.slice(0, 2), yiZhuLunMing.slice(2)].filter(Boolean),
    look: "yiZhuLunMing",
  },
  { label: text("宫位"), setting: "showGongWei", lines: ({ gongWei }) => gongWei },
  { label: text("年龄"), setting: "showNianLing", lines: ({ nianLing }) => [nianLing] },
  { label: text("天干所主"), setting: "showTianGanSuoZhu", lines: ({ tianGanSuoZhu }) => tianGanSuoZhu },
  { label: text("地支所主"), setting: "showDizhiSuoZhu", lines: ({ diZhiSuoZhu }) => diZhiSuoZhu },
  { label: text("人际"), setting: "showRenJi", lines: ({ renJi }) => renJi },
  { label: text("天干六亲"), setting: "showTianganLiuqin", lines: stemRelatives, look: "relatives" },
  { label: text("地支六亲"), setting: "showDizhiLiuqin", lines: branchRelatives, look: "relatives" },
];

/** Whom the stem stands for, under what it is to the day stem. */
function stemRelatives({ zhuName, zhuXing, tianGanLiuQin }: ZhuData): string[] {
  const self = zhuName === "日柱" ? text("自己") : zhuXing;
  return [self, ...(tianGanLiuQin ? tianGanLiuQin.split(",") : [])];
}

function branchRelatives({ cangGanShiShen, diZhiLiuQin }: ZhuData): string[] {
  return [cangGanShiShen[0] ?? "", ...diZhiLiuQin.split(",")];
}
