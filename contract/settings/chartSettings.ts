import { band, off, on, oneOf, score, text } from "./Setting.ts";

export const fourPillarSettings = {
  // Start
  paiPanEnter: oneOf(1, 0, 2, 3, 4), // tab that a four-pillar chart opens on: 0 信息, 1 原盘, 2 细盘, 3 流通, 4 笔记
  detailEnter: oneOf(1, 2, 3, 4), // chart that a record opens on: 1 八字, 2 紫微, 3 政余, 4 奇门
  language: oneOf(1, 2), // 1 简体, 2 繁体; each device keeps its own

  // Time of the four pillars
  summerTime: on, // 夏令时 of new records
  zhenTaiYangShi: on, // 真太阳时
  ziShiWeiMing: on, // 子时为明: the day begins at 23:00
  xinNianQiShi: oneOf(1, 2), // the year begins with 1 立春, 2 春节

  // 四柱流运: order of the pillars, lines between them
  sizhuLiuyunOrder: oneOf(0, 1), // 整体顺序: 0 四柱·流运, 1 流运·四柱
  sizhuOrder: oneOf(0, 1), // 四柱顺序: 0 时·日·月·年, 1 年·月·日·时
  liunnianDayunOrder: oneOf(0, 1), // 流年大运顺序: 0 大运·流年·流月, 1 流月·流年·大运
  ganzhiRelation: on, // 干支关系连线: lines between the pillars
  relationTianganWuhe: on, // 天干五合
  relationTianganChongke: on, // 天干冲克
  relationDizhiSanhui: on, // 地支三会
  relationDizhiLiuhe: on, // 地支六合
  relationDizhiSanhe: on, // 地支三合
  relationDizhiLiuchong: on, // 地支六冲
  relationDizhiSanxing: on, // 地支三刑
  sanyuanSizhuRelationType: oneOf(1, 2), // 三垣与四柱关系: 1 子平派, 2 禄命派

  // 原盘界面: rows of the base chart
  showZhuXing: on, // 主星
  showCangGan: on, // 藏干
  showXingYun: on, // 星运
  showZiZuo: on, // 自坐
  showKongWang: on, // 空亡
  showNaYin: on, // 纳音
  showYiZhuLunMing: on, // 一柱论命
  showGongWei: on, // 宫位
  showNianLing: on, // 年龄
  showTianGanSuoZhu: { ...on, formerly: ["showShenTi"] }, // 天干所主
  showDizhiSuoZhu: { ...on, formerly: ["showDiZhiSuoZhu", "showShenTi"] }, // 地支所主
  showRenJi: on, // 人际
  showTianganLiuqin: on, // 天干六亲
  showDizhiLiuqin: on, // 地支六亲
  showShenSha: on, // 神煞
  learnTip: on, // 知识弹窗
  wuxingCirculation: on, // 五行流通

  // 细盘界面: rows of the analysis chart
  showXpZhuXing: on, // 主星
  showXpCangGan: on, // 藏干
  showXpXingYun: on, // 星运
  showXpZiZuo: on, // 自坐
  showXpKongWang: on, // 空亡
  showXpNaYin: on, // 纳音
  showXpShenSha: on, // 神煞
  showXpTips: on, // 显示提示
  chuanGongYaYun: off, // 串宫压运
  qiTaiSuiType: oneOf(1, 2, 3), // 默认起太岁方式: 1 大运地支, 2 原局日干, 3 流年地支
  showSuiyunBingling: on, // 岁运并临
  showDaYunXingYun: on, // 大运星运
  showLiuNianXingYun: on, // 流年星运
  showLiuYue: on, // 流月
  showLiuYueXingYun: on, // 流月星运
  showLiuRi: on, // 流日
  showLiuRiXingYun: on, // 流日星运
  showLiuShi: on, // 流时
  showLiuShiXingYun: on, // 流时星运
  showLiuFen: on, // 流分
  showLiuFenXingYun: on, // 流分星运
  suiYunBingLinTip: on, // 岁运并临: remind a month ahead
  daYunBianHuaTip: on, // 大运变化: remind a month ahead
  shenshaShowType: oneOf(1, 2), // 神煞默认显示方式: 1 分组显示, 2 全部显示
  tiankeDichong: on, // 天克地冲
  tianheDihe: on, // 天合地合

  // 流通关系
  showTianganWuhe: on, // 天干五合
  showTianganSkzc: on, // 天干冲克
  showDizhiLiuhe: on, // 地支六合
  showDizhiSanhe: on, // 地支三合
  showDizhiBanhe: on, // 地支半合
  showDizhiAnhe: on, // 地支暗合
  showDizhiAnsanhe: on, // 地支暗三合
  showDizhiGonghe: on, // 地支拱合
  showDizhiSanhui: on, // 地支三会
  showDizhiBanhui: on, // 地支半会
  showDizhiGonghui: on, // 地支拱会
  showDizhiLiuchong: on, // 地支六冲
  showDizhiSanxing: on, // 地支三刑
  showDizhiLiuhai: on, // 地支六害
  showDizhiLiupo: on, // 地支六破

  // 五行显示
  sizhuColor: on, // 四柱颜色
  cangganColor: on, // 藏干颜色
  dayunLiunianColor: on, // 大运流年颜色
  ganzhiYinyang: oneOf(0, 1), // 0 统一使用正体, 1 阳正体/阴斜体

  // 强弱配置: helping scores and their classes
  congRuoRange: band, // 从弱
  ruoRange: band, // 弱
  qiangRange: band, // 强
  congQiangRange: band, // 从强
  nianGanScore: score, // 年干
  yueGanScore: score, // 月干
  shiGanScore: score, // 时干
  nianZhiScore: score, // 年支
  yueZhiScore: score, // 月支
  riZhiScore: score, // 日支
  shiZhiScore: score, // 时支

  // 调候校准
  tiaoHou: on, // whether the eight rules below count
  hanshuiNoMu: on, // 寒水不生木
  shimuNoHuo: on, // 湿木不生火
  dongtuNoJin: on, // 冻土不生金
  lengjinNoShui: on, // 冷金不生水
  fenmuNoHuo: on, // 焚木不生火
  liehuoNoTu: on, // 烈火不生土
  zaotuNoJin: on, // 燥土不生金
  cuijinNoShui: on, // 脆金不生水

  // 合而不化: how it is drawn, and which cases count as it
  heErBuHuaType: oneOf(1, 2, 3), // drawn as 1 直线连接, 2 虚线连接, 3 隐藏连接
  heWuxingBuDeLing: on, // 天干所合五行不得令
  heWuxingBuTouChu: on, // 地支所合五行不透出
  yaoheGehe: on, // 遥合/隔合
  zhenghe: on, // 争合
};

const ziweiSettings = {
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

const qimenSettings = {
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

const liuyaoSettings = {
  liuyaoConfig: text("{}", 2_000), // JSON of the Liuyao settings; what is missing has its default
};

/** How a person likes their charts: every setting under the name and in the order in which it is stored. */
export const chartSettings = { ...fourPillarSettings, ...ziweiSettings, ...qimenSettings, ...liuyaoSettings };
