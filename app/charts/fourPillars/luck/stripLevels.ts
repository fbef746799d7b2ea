import { text } from "#app/core/i18n/t.ts";
import type { SwitchKey } from "#contract/settings/SettingConfig.ts";
import { LUCK } from "../grid/pillarPlaces.ts";

export interface StripLevel {
  readonly name: string;
  /** Among the pillars (`pillarPlaces`). */
  readonly place: number;
  /** The setting that hides the strip. Years are always there. */
  readonly setting?: SwitchKey;
  /** The setting that hides its 星运. */
  readonly stages: SwitchKey;
}

/** The strips below the pillars, each with the parts of what is selected in the one above. */
export const stripLevels = {
  year: { name: text("流年"), place: 5, stages: "showLiuNianXingYun" },
  month: { name: text("流月"), place: 6, setting: "showLiuYue", stages: "showLiuYueXingYun" },
  day: { name: text("流日"), place: 7, setting: "showLiuRi", stages: "showLiuRiXingYun" },
  hour: { name: text("流时"), place: 8, setting: "showLiuShi", stages: "showLiuShiXingYun" },
  minute: { name: text("流分"), place: 9, setting: "showLiuFen", stages: "showLiuFenXingYun" },
} as const satisfies Record<string, StripLevel>;
export type LevelName = keyof typeof stripLevels;

/** 大运 stands above them, on a board of its own. */
export const luckLevel: StripLevel = { name: text("大运"), place: LUCK, stages: "showDaYunXingYun" };
