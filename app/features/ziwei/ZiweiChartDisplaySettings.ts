import type { SettingConfig, SwitchKey } from "#contract/settings/SettingConfig.ts";
import type { FlowStar } from "#engines/zuvra/index.ts";

const switches = {
  showSihuaLines: "ziweiSihuaLine",
  showFeixingZihua: "ziweiFeixingZihua",
  showZayao: "ziweiShowZayao",
  sanheLiuyaoColor: "ziweiSanheLiuyaoColor",
  showSanheLiunian: "ziweiSanheShowLiunian",
  showSanheXiaoxian: "ziweiSanheShowXiaoxian",
  showSanheChangsheng: "ziweiSanheShowChangsheng",
  boshiFollowsFlow: "ziweiBoshiSuixianFlow",
  jiangqianFollowsFlow: "ziweiJiangqianSuixianFlow",
  suijianFollowsFlow: "ziweiSuijianSuixianFlow",
  showLiuKui: "ziweiShowLiukui",
  showLiuYue: "ziweiShowLiuyueStar",
  showLiuChang: "ziweiShowLiuchang",
  showLiuQu: "ziweiShowLiuqu",
  showLiuLuan: "ziweiShowLiuluan",
  showLiuXi: "ziweiShowLiuxi",
  showLiuLu: "ziweiShowLiulu",
  showLiuYang: "ziweiShowLiuyang",
  showLiuTuo: "ziweiShowLiutuo",
  showLiuMa: "ziweiShowLiuma",
  showLiuHuo: "ziweiShowLiuhuo",
  showLiuLing: "ziweiShowLiuling",
  /** Whether 长生十二神 turn with the birth, and not always forward. */
  sanheYinyangOrder: "ziweiSanheYinyangOrder",
  showFeixingShensha: "ziweiFeixingShowShensha",
  showFeixingShengong: "ziweiFeixingShowShengong",
  showFeixingLaiyin: "ziweiFeixingShowLaiyin",
  showFeixingMinggongSihua: "ziweiFeixingShowMinggongSihua",
  showSihuaShensha: "ziweiSihuaShowShensha",
  showStarBrightness: "ziweiShowXingyaoLiangdu",
  showSihuaRiganSihua: "ziweiSihuaShowRiganSihua",
  showSihuaSantaiBazuo: "ziweiSihuaShowSantaiBazuoEnguangTiangui",
  showSihuaLiunianXusui: "ziweiSihuaShowLiunianXusui",
  showCenterNameGender: "ziweiShowCenterNameGender",
  showCenterBirthTime: "ziweiShowCenterBirthTime",
  showCenterSizhuDayun: "ziweiShowCenterSizhuDayun",
  showSanheSoulStar: "ziweiSanheShowMingzhu",
  showSanheBodyStar: "ziweiSanheShowShenzhu",
  showSanheZiDou: "ziweiSanheShowZidou",
  showSanheLiuDou: "ziweiSanheShowLiudou",
} as const satisfies Record<string, SwitchKey>;

/** What has several forms, by the code of the chosen one. */
const codes = {
  /** 三方四正 are shown by 1 lines, 2 colours. */
  sanfangSizhengType: "ziweiSanfangSizhengType",
  /** 长生 of earth is 1 that of water, 2 that of fire. */
  changshengType: "ziweiChangshengType",
  /** A flow transforms by 1 its own stem, 2 the stem of its 命宫. */
  liunianSihuaType: "ziweiLiunianSihuaType",
  /** Transformations read 1 ABCD, 2 禄权科忌. */
  panSixiang: "ziweiSihuaPanSixiang",
} as const satisfies Record<string, keyof SettingConfig>;

/** What a person wants to see on a chart. */
export type ZiweiChartDisplaySettings = {
  readonly [Name in keyof typeof switches]: boolean;
} & { readonly [Name in keyof typeof codes]: SettingConfig[(typeof codes)[Name]] };

export const ZiweiChartDisplaySettings = {
  of(settings: SettingConfig): ZiweiChartDisplaySettings {
    const isOn = Object.entries(switches).map(([name, key]) => [name, settings[key] === 1]);
    const chosen = Object.entries(codes).map(([name, key]) => [name, settings[key]]);
    return Object.fromEntries([...isOn, ...chosen]);
  },
};

const flowStars = {
  魁: "showLiuKui",
  钺: "showLiuYue",
  昌: "showLiuChang",
  曲: "showLiuQu",
  禄: "showLiuLu",
  羊: "showLiuYang",
  陀: "showLiuTuo",
  马: "showLiuMa",
  鸾: "showLiuLuan",
  喜: "showLiuXi",
  火: "showLiuHuo",
  铃: "showLiuLing",
} as const satisfies Record<FlowStar, keyof typeof switches>;

/** One switch holds for the star of every part of a life. */
export const showsFlowStar = (settings: ZiweiChartDisplaySettings, star: FlowStar) => settings[flowStars[star]];
