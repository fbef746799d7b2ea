import { off, on, oneOf } from "./Setting.ts";

/** How the charts of Ziwei are counted and drawn. */
export const ziweiSettings = {
  // Time and chart faces
  ziweiDefaultPan: oneOf(1, 2, 3), // 默认盘面: 1 三合, 2 飞星, 3 四化
  ziweiZhenTaiYangShi: on, // 真太阳时
  ziweiZiShiWeiMing: on, // 子时为明
  ziweiMonthBasis: oneOf(2, 1), // 月份设置: 1 节气定月, 2 阴历定月
  ziweiLeapMonthBoundary: oneOf(1, 2, 3), // 闰月分界: 1 月中分界, 2 视为本月, 3 视为下月
  ziweiSanfangSizhengType: oneOf(1, 2), // 三方四正: 1 线条, 2 色块
  ziweiSihuaLine: off, // 四化连线
  ziweiFeixingZihua: on, // 本宫自化和对宫化入标识
  ziweiShowZayao: on, // 显示杂曜
  ziweiShowCenterNameGender: on, // 姓名和性别
  ziweiShowCenterBirthTime: on, // 出生时间
  ziweiShowCenterSizhuDayun: on, // 四柱和大运
  ziweiSanheShowMingzhu: on, // 命主
  ziweiMingzhuType: oneOf(1, 2), // 命主 by 1 紫微斗数全书, 2 中州派
  ziweiSanheShowShenzhu: on, // 身主
  ziweiSanheShowZidou: on, // 子斗
  ziweiSanheShowLiudou: on, // 流斗
  ziweiSanheLiuyaoColor: on, // 流曜颜色
  ziweiSanheShowLiunian: on, // 显示流年
  ziweiSanheShowXiaoxian: on, // 显示小限
  ziweiSanheShowChangsheng: on, // 长生十二神
  ziweiSanheYinyangOrder: oneOf(1, 0), // 长生十二神: 1 阴阳顺逆, 0 全部顺排
  ziweiChangshengType: oneOf(1, 2), // 1 水土共长生, 2 火土共长生
  ziweiFeixingShowShensha: on, // 显示神煞
  ziweiFeixingShowShengong: on, // 显示身宫
  ziweiFeixingShowLaiyin: on, // 显示来因宫
  ziweiFeixingShowMinggongSihua: on, // 显示命宫四化
  ziweiSihuaShowShensha: on, // 显示神煞
  ziweiSihuaShowRiganSihua: off, // 显示日干四化
  ziweiSihuaShowSantaiBazuoEnguangTiangui: off, // 显示三台八座恩光天贵
  ziweiSihuaShowLiunianXusui: on, // 显示流年和虚岁年龄
  ziweiXingyaoLiangdu: oneOf(1, 2), // 星曜亮度 by 1 紫微斗数全书, 2 中州派
  ziweiSihuaPanSixiang: oneOf(2, 1), // 四化标识: 1 ABCD, 2 禄权科忌

  // What each stem transforms, in the order 禄权科忌
  ziweiJiaSihua: oneOf("廉破武阳", "廉破曲阳"), // 甲干
  ziweiWuSihua: oneOf("贪阴右机", "贪阴阳机"), // 戊干
  ziweiGengSihua: oneOf("阳武阴同", "阳武同阴", "阳武府同", "阳武府相", "阳武同相"), // 庚干
  ziweiXinSihua: oneOf("巨阳曲昌", "巨阳武昌"), // 辛干
  ziweiRenSihua: oneOf("梁紫辅武", "梁紫府武", "梁紫相武"), // 壬干
  ziweiGuiSihua: oneOf("破巨阴贪", "破巨阳贪"), // 癸干
  ziweiLiunianSihuaType: oneOf(1, 2), // 限流四化 by 1 限流天干, 2 限流命宫天干

  // Flowing periods
  ziweiBoshiSuixianFlow: off, // 博士十二神随限流变化
  ziweiJiangqianSuixianFlow: on, // 将前十二神随限流变化
  ziweiSuijianSuixianFlow: on, // 岁建十二神随限流变化
  ziweiShowLiukui: on, // 流魁（天魁）
  ziweiShowLiuyueStar: on, // 流钺（天钺）
  ziweiShowLiuchang: on, // 流昌（文昌）
  ziweiShowLiuqu: on, // 流曲（文曲）
  ziweiShowLiuluan: on, // 流鸾（红鸾）
  ziweiShowLiuxi: on, // 流喜（天喜）
  ziweiShowLiulu: on, // 流禄（禄存）
  ziweiShowLiuyang: on, // 流羊（擎羊）
  ziweiShowLiutuo: on, // 流陀（陀罗）
  ziweiShowLiuma: on, // 流马（天马）
  ziweiShowLiuhuo: off, // 流火（火星）
  ziweiShowLiuling: off, // 流铃（铃星）

  // Stars
  ziweiShowXingyaoLiangdu: on, // 星曜亮度
  ziweiTianmaRule: oneOf(1, 2), // 天马: 1 依据年支, 2 依据月支
  ziweiTiankongRule: oneOf(1, 2), // 天空: 1 依据紫微斗数全书, 2 顺加生时
  ziweiTianshiTianshangRule: oneOf(1, 2), // 天使天伤: 1 依据紫微斗数全书, 2 中州派
  ziweiTiankuiTianyueRule: oneOf(1, 2, 3, 4), // 天魁天钺: 1 六辛逢虎马, 2 六辛逢马虎, 3 庚辛逢虎马, 4 庚辛逢马虎
  ziweiJiekongXunkongRule: oneOf(1, 2, 3), // 截空旬空: 1 正副双星法, 2 常规单星法, 3 占验派排法
  ziweiShowHuagai: on, // 华盖
  ziweiShowJiesha: on, // 劫煞
  ziweiShowXianchi: on, // 咸池
  ziweiShowTiande: on, // 天德
  ziweiShowYuede: on, // 月德
  ziweiShowLongde: on, // 龙德
};
