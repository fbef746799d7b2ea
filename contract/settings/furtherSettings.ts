import { oneOf, text } from "./Setting.ts";

/** The rules by which the server computes the four-pillar charts. */
export const fourPillarRules = {
  mingGong: oneOf(1, 2, 3), // 命宫算法: 1 本月基准, 2 中气调整, 3 星象校准
  shenGong: oneOf(1, 2, 3), // 身宫算法, in the same way
  // 人元司令分野: 1 子平真诠, 2 三命通会, 3 渊海子平, 4 神峰通考, 5 星平会海, 6 万育吾法诀
  ryslfy: oneOf(1, 2, 3, 4, 5, 6),
  qiangRuoType: oneOf(1, 2, 3), // 强弱算法: 1 学术派, 2 旺衰派, 3 盲派
  deLing: text("1,2", 20), // 得令 counts with 1 比劫, 2 印星
  deDi: text("1,2,3,4", 20), // 得地 counts with 1 不分阴阳, 2 本气, 3 中气, 4 余气
  deShi: text("1,2", 20), // 得势 counts with 1 比劫, 2 印星
  shenshaConfig: text("", 2_000), // JSON of ShenshaConfig; empty means its preset
  geJuConfig: text("", 2_000), // JSON of GeJuConfig, likewise
};

/** What a member's configuration holds besides the settings of the charts. */
export const furtherSettings = {
  ...fourPillarRules,
  startPage: oneOf(1, 2), // 1 排盘, 2 档案
  model: oneOf(1, 2), // 1 详细模式, 2 简洁模式: what the four-pillar settings were last reset to

  // 政余, as JSON where it is a text
  pz: text("", 10_000),
  xianshi: text("", 2_000),
  zwMingGong: oneOf(12, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11), // palace that the life palace is fixed to, 12 free
  shensha: text("", 50_000),
  lnshensha: text("", 50_000),
  zhengyuShenshaColorConfig: text("", 50_000),
};
