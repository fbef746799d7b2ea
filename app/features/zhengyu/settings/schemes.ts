import { text } from "#app/core/i18n/t.ts";
import { HeavenStem } from "#engines/kairal/index.ts";
import { BRANCHES, GOVERNOR_SCHEMES, STEM_SCHEMES } from "#engines/zhengyu/index.ts";

/** Tables of stars of which one holds, each a column for every stem or branch. */
export const schemes = {
  tianganHuayao: {
    title: text("天干化曜设置"),
    route: "/zhengyu/settings/tiangan-huayao",
    columns: HeavenStem.names,
    rows: STEM_SCHEMES,
  },
  gongzhuXing: {
    title: text("宫主星设置"),
    route: "/zhengyu/settings/gongzhu-xing",
    columns: BRANCHES,
    rows: GOVERNOR_SCHEMES,
  },
} as const;
export type SchemeKind = keyof typeof schemes;
