import { text } from "#app/core/i18n/t.ts";
import type { Fact } from "./detailRows.ts";

/** The facts below the pillars of the analysis chart, which the columns of luck have too. */
export const analysisRows: readonly Fact[] = [
  { label: text("星运"), setting: "showXpXingYun", lines: (_, { xingYun }) => [xingYun] },
  { label: text("自坐"), setting: "showXpZiZuo", lines: ({ ziZuo }) => [ziZuo] },
  { label: text("空亡"), setting: "showXpKongWang", lines: ({ kongWang }) => [kongWang] },
  { label: text("纳音"), setting: "showXpNaYin", lines: ({ naYin }) => [naYin], look: "naYin" },
];
