import { chartSettings, fourPillarSettings } from "./chartSettings.ts";
import { fourPillarRules } from "./furtherSettings.ts";
import type { Setting } from "./Setting.ts";
import type { ConfigMap } from "./SettingConfig.ts";

/** 1 详细模式 shows everything, 2 简洁模式 what a reader of charts needs every day. */
export type Mode = 1 | 2;

const initialOf = (settings: Record<string, Setting<unknown>>): ConfigMap =>
  Object.fromEntries(Object.entries(settings).map(([key, { initial }]) => [key, initial]));

const strength = {
  congRuoRange: "0-9",
  ruoRange: "10-49",
  qiangRange: "50-89",
  congQiangRange: "90-100",
  nianGanScore: 8,
  yueGanScore: 12,
  shiGanScore: 12,
  nianZhiScore: 4,
  yueZhiScore: 40,
  riZhiScore: 12,
  shiZhiScore: 12,
};

const hiddenWhenConcise = [
  "showYiZhuLunMing",
  "showGongWei",
  "showNianLing",
  "showTianGanSuoZhu",
  "showDizhiSuoZhu",
  "showRenJi",
  "showTianganLiuqin",
  "showDizhiLiuqin",
  "learnTip",
  "showXpXingYun",
  "showSuiyunBingling",
  "showDaYunXingYun",
  "showLiuNianXingYun",
  "showLiuYueXingYun",
  "showLiuRiXingYun",
  "showLiuShiXingYun",
  "showLiuFenXingYun",
  "tiankeDichong",
  "tianheDihe",
] satisfies (keyof typeof fourPillarSettings)[];

/**
 * What a reset to a mode sets: the four-pillar settings alone, so that nobody loses their other charts' settings.
 * The circulation of the elements is not among them: while a member has not chosen it, it goes by the mode.
 */
export function presetOf(mode: Mode): ConfigMap {
  const { language, detailEnter, wuxingCirculation, ...display } = fourPillarSettings;
  return {
    ...initialOf(display),
    ...initialOf(fourPillarRules),
    ...strength,
    sizhuLiuyunOrder: 1,
    sizhuOrder: 1,
    liunnianDayunOrder: 1,
    ...(mode === 2 && Object.fromEntries(hiddenWhenConcise.map((key) => [key, 0]))),
    model: mode,
  };
}

/** The configuration of someone who has not chosen anything yet. The language is the device's own. */
export function newMemberConfig(): ConfigMap {
  const { language, wuxingCirculation, ...settings } = chartSettings;
  return { ...initialOf(settings), ...presetOf(2) };
}
