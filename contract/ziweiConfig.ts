import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { type Config, type StarName, ZiweiMutagenConfig } from "#engines/zuvra/index.ts";

/** The rules that a person has chosen for the making of charts. */
export interface ZiweiConfig extends Config {
  /** Whether the sun over the place counts instead of the clock. */
  readonly trueSolarTime: boolean;
}

export function ziweiConfig(settings: SettingConfig): ZiweiConfig {
  const shown: readonly (readonly [StarName, 0 | 1])[] = [
    ["华盖", settings.ziweiShowHuagai],
    ["劫煞", settings.ziweiShowJiesha],
    ["咸池", settings.ziweiShowXianchi],
    ["天德", settings.ziweiShowTiande],
    ["月德", settings.ziweiShowYuede],
    ["龙德", settings.ziweiShowLongde],
  ];
  return {
    trueSolarTime: settings.ziweiZhenTaiYangShi === 1,
    mutagens: ZiweiMutagenConfig.fromValues({
      甲: settings.ziweiJiaSihua,
      戊: settings.ziweiWuSihua,
      庚: settings.ziweiGengSihua,
      辛: settings.ziweiXinSihua,
      壬: settings.ziweiRenSihua,
      癸: settings.ziweiGuiSihua,
    }),
    brightness: settings.ziweiXingyaoLiangdu === 2 ? "zhongzhou" : "doushuQuanshu",
    algorithm: "zhongZhou",
    yearDivide: "normal",
    horoscopeDivide: "normal",
    dayDivide: settings.ziweiZiShiWeiMing === 1 ? "forward" : "current",
    monthBasis: settings.ziweiMonthBasis,
    leapMonthBoundary: settings.ziweiLeapMonthBoundary,
    mingzhuType: settings.ziweiMingzhuType,
    tianmaRule: settings.ziweiTianmaRule,
    tiankongRule: settings.ziweiTiankongRule,
    tianshiTianshangRule: settings.ziweiTianshiTianshangRule,
    tiankuiTianyueRule: settings.ziweiTiankuiTianyueRule,
    jiekongXunkongRule: settings.ziweiJiekongXunkongRule,
    hiddenStars: shown.flatMap(([star, isShown]) => (isShown === 1 ? [] : [star])),
  };
}
