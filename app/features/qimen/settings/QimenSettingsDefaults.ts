import { type SettingChanges, SettingConfig } from "#contract/settings/SettingConfig.ts";

/** What is counted, and what is shown. */
export type QimenSettingsSection = "algorithm" | "display";

const sections = {
  algorithm: [
    "qijuType",
    "qimenPaipanMethod",
    "qimenZhenTaiYangShi",
    "qimenZiShiWeiMing",
    "qimenFeipanUseMiddleDoor",
    "qimenZhuanpanAnganMethod",
    "qimenFeipanAnganMethod",
    "qimenYinpanAnganMethod",
    "qimenZhuanpanMiddlePalace",
    "qimenFeipanDirection", // nothing else changes it
    "qimenZhirunDays",
  ],
  display: [
    "qimenShowTwelveGrowth",
    "qimenShowStarGateStatus",
    "qimenZhuanpanShowEarthGod",
    "qimenMarkPoMuXingPurple",
    "qimenShowChuanRen",
    "qimenDistinguishInnerOuterPan",
    "qimenColorMode",
    "qimenDefaultChiefOrange",
    "qimenDefaultDayHourOrange",
    "qimenUnderlineChief",
    "qimenUnderlineDayHourStem",
    "qimenStarWuxingColor",
    "qimenGodWuxingColor",
    "qimenGateWuxingColor",
    "qimenHeavenStemWuxingColor",
    "qimenEarthStemWuxingColor",
    "qimenShowDaYun",
    "qimenShowLiuNian",
  ],
} as const satisfies Record<QimenSettingsSection, readonly (keyof SettingConfig)[]>;

export const QimenSettingsDefaults = {
  /** What 重置 puts back on a tab. */
  bySection: (section: QimenSettingsSection): SettingChanges => SettingConfig.initialOf(sections[section]),
};
