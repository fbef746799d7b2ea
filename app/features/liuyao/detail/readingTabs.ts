import { text } from "#app/core/i18n/t.ts";

/** The books that a hexagram is read in, by the fields of a record, and the calendar of its days. */
export const readingTabs = {
  yaoCi: text("爻辞"),
  tianJiTu: text("天机图"),
  gaoDaoYiDuan: text("高岛易断"),
  jingShiYiZhuan: text("京氏易传"),
  jiaoShiYiLin: text("焦氏易林"),
  calendar: text("日历"),
} as const;

export type ReadingTab = keyof typeof readingTabs;
