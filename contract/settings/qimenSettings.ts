import { off, on, oneOf } from "./Setting.ts";

/** How the charts of Qimen are counted and drawn. */
export const qimenSettings = {
  // Method
  qijuType: oneOf(1, 2, 3, 4), // 默认起局方式: 1 拆补, 2 阴盘, 3 置闰, 4 茅山
  qimenPaipanMethod: oneOf(2, 1), // 默认排盘方式: 1 飞盘, 2 转盘
  qimenZhenTaiYangShi: on, // 真太阳时
  qimenZiShiWeiMing: on, // 子时为明
  qimenFeipanUseMiddleDoor: on, // 飞盘使用中门
  // 转盘暗干排法: 1 时干飞值使，地盘同干入中, 2 时干飞值使，宫内见时干入中, 3 八门携带地盘干, 4 时干加值使转天盘，遇伏吟入中
  qimenZhuanpanAnganMethod: oneOf(1, 2, 3, 4),
  // 飞盘暗干排法: 1 暗天干地支飞布, 2 时干飞值使，地盘同干入中, 3 时干飞值使，宫内见时干入中
  qimenFeipanAnganMethod: oneOf(1, 2, 3),
  // 阴盘转盘暗干排法: 1 时干加值使转天盘，遇伏吟入中, 2 使用「转盘」中设置的暗干排法
  qimenYinpanAnganMethod: oneOf(1, 2),
  qimenZhuanpanMiddlePalace: oneOf(1, 2), // 转盘中五寄宫方式: 1 统一坤二, 2 阳遁艮八阴遁坤二
  qimenFeipanDirection: oneOf(1, 2), // 1 阳遁顺飞阴遁逆飞, 2 总是顺飞
  qimenZhirunDays: oneOf(9, 8), // 置闰定局天数: 9 满9天, 8 满8天

  // Display
  qimenShowTwelveGrowth: on, // 显示十二长生
  qimenShowStarGateStatus: on, // 显示星门旺衰
  qimenZhuanpanShowEarthGod: on, // 转盘显示地盘八神
  qimenMarkPoMuXingPurple: on, // 迫、墓、刑标紫
  qimenShowChuanRen: off, // 显示穿壬
  qimenDistinguishInnerOuterPan: off, // 区分内外盘
  qimenColorMode: oneOf(0, 1), // 0 默认颜色, 1 自定颜色
  qimenDefaultChiefOrange: on, // 符/使标橙
  qimenDefaultDayHourOrange: on, // 日/时标橙
  qimenUnderlineChief: on, // 符/使加下划线
  qimenUnderlineDayHourStem: on, // 日/时干加下划线
  qimenStarWuxingColor: on, // 星按五行色显示
  qimenGodWuxingColor: on, // 神按五行色显示
  qimenGateWuxingColor: on, // 门按五行色显示
  qimenHeavenStemWuxingColor: on, // 天盘按五行色显示
  qimenEarthStemWuxingColor: on, // 地盘按五行色显示
  qimenShowDaYun: off, // 显示大运
  qimenShowLiuNian: off, // 显示流年
};
