import { GeJuConfig } from "./GeJuConfig.ts";
import { band, json, off, on, oneOf, score, someOf } from "./Setting.ts";
import { ShenshaConfig } from "./ShenshaConfig.ts";

/** How the four pillars are counted and drawn: all that a reset to 详细模式 or 简洁模式 sets. */
export const fourPillarSettings = {
  paiPanEnter: oneOf(1, 0, 2, 3, 4), // tab that a four-pillar chart opens on: 0 信息, 1 原盘, 2 细盘, 3 流通, 4 笔记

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

  // 强弱配置: how the strength of the day master is judged
  qiangRuoType: oneOf(1, 2, 3), // 强弱算法: 1 学术派, 2 旺衰派, 3 盲派
  deLing: someOf(1, 2), // 得令 counts with 1 比劫, 2 印星
  deDi: someOf(1, 2, 3, 4), // 得地 counts with 1 不分阴阳, 2 本气, 3 中气, 4 余气
  deShi: someOf(1, 2), // 得势 counts with 1 比劫, 2 印星

  // Helping scores and their classes
  congRuoRange: band("0-9"), // 从弱
  ruoRange: band("10-49"), // 弱
  qiangRange: band("50-89"), // 强
  congQiangRange: band("90-100"), // 从强
  nianGanScore: score(8), // 年干
  yueGanScore: score(12), // 月干
  shiGanScore: score(12), // 时干
  nianZhiScore: score(4), // 年支
  yueZhiScore: score(40), // 月支
  riZhiScore: score(12), // 日支
  shiZhiScore: score(12), // 时支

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

  // Palaces, ruling stem, pattern, shensha
  mingGong: oneOf(1, 2, 3), // 命宫算法: 1 本月基准, 2 中气调整, 3 星象校准
  shenGong: oneOf(1, 2, 3), // 身宫算法, in the same way
  // 人元司令分野: 1 子平真诠, 2 三命通会, 3 渊海子平, 4 神峰通考, 5 星平会海, 6 万育吾法诀
  ryslfy: oneOf(1, 2, 3, 4, 5, 6),
  geJuConfig: json(GeJuConfig), // 格局取法
  shenshaConfig: json(ShenshaConfig), // which shensha are shown
};
