/*
 * Checks where the shensha fall: once against a full list for one birth, and once for
 * completeness, whatever their branch.
 */
import { expect, test } from "vitest";
import { pillarsNamed } from "#engines/bazi/index.ts";
import { BRANCHES } from "#engines/calendarNames.ts";
import { shenshaOfBranches, shownShensha } from "./shensha.ts";
import { ZHENGYU_SHENSHA } from "./shenshaNames.ts";

const atFirst = ZHENGYU_SHENSHA.filter(({ isNatal }) => isNatal).map(({ name }) => name);

test("a birth shows the shensha that are chosen at first", () => {
  // The year 甲子 has the sound of 金, so growth starts at 巳 and 子, seven steps on, gets 死. For 斗杓
  // the month 2, the hour 56 and 2 more make 60, which is 子 again.
  const placed = shenshaOfBranches(pillarsNamed(["甲子", "丙寅", "戊辰", "庚申"]), "子");
  expect(BRANCHES.map((branch) => `${branch} ${shownShensha(placed[branch], atFirst).join(" ")}`)).toEqual([
    "子 死 岁殿 擎天 斗杓 伏尸 剑锋 天耗 注受",
    "丑 墓 玉贵 玉堂 天空",
    "寅 绝 禄勋 驿马 地雌 丧门 孤辰",
    "卯 胎 阳刃 卦气 六害 贯索 勾神 三刑 红鸾",
    "辰 养 孤虚 华盖 年符 披头 黄幡",
    "巳 长生 文昌 天厨 劫杀 小耗 的杀",
    "午 沐浴 游奕 大耗 阑干 天哭 月符",
    "未 冠带 天贵 天乙 天厄 紫微",
    "申 临官 天雄 白虎 大杀 飞廉 月廉",
    "酉 帝旺 唐符 飞刃 卷舌 绞杀 天德 咸池 天喜 地耗",
    "戌 衰 空亡 国印 天狗 吊客 寡宿 血刃 浮沉 豹尾 解神 月杀",
    "亥 病 亡神 病符 蓦越",
  ]);
});

test("every shensha that can be chosen stands somewhere in every chart, once", () => {
  // 长生 is missing here because the list of names already has it. Sorting both sides reveals a lost
  // name as well as a doubled one.
  const growth = ["沐浴", "冠带", "临官", "帝旺", "衰", "病", "死", "墓", "绝", "胎", "养"];
  const names = [...ZHENGYU_SHENSHA.map(({ name }) => name), ...growth].sort();
  for (const year of ["甲子", "乙亥", "癸亥"]) {
    const placed = shenshaOfBranches(pillarsNamed([year, "丁卯", "戊辰", "庚申"]), "亥");
    expect(Object.values(placed).flat().sort()).toEqual(names);
  }
});
