/*
 * Ranks five pairs of colour families for a day by the element of its heavenly stem. The families
 * are constants, paired by element in a table whose order is the cycle in which elements feed each
 * other. Each level is a fixed number of steps along that cycle, so a ranking is one lookup per
 * level and needs nothing but the day number.
 */
import { SixtyCycle } from "#engines/kairal/index.ts";

/** A family of colours that belongs to an element. */
export interface ColorSystem {
  readonly name: string;
  /**
   * The hex colour that stands for the family as a whole.
   */
  readonly color: string;
  readonly keywords: string;
  /**
   * Fixed text, the same whatever level the day gives the family.
   */
  readonly description: string;
  /**
   * Pairs of a name and a hex colour, so the order within a pair matters.
   */
  readonly shades: readonly (readonly [name: string, color: string])[];
}

/** How welcome colours are on a day. */
export interface LuckyColors {
  readonly level: string;
  /**
   * Exactly two families, both of one element; they share a level on every day.
   */
  readonly systems: readonly [ColorSystem, ColorSystem];
}

/**
 * Its main colour is not among its shades, while each other family repeats one of them. With blue
 * it belongs to 水, which is 大吉 on days of 金: (3 + 1) % 5 = 4.
 */
const black: ColorSystem = {
  name: "黑色系",
  color: "#34373b",
  keywords: "深沉、收敛、稳重、边界、力量",
  description:
    "今日适合用黑色系强化稳重、边界与力量感。黑色的类象偏向深沉、收敛、克制与掌控，能够帮助穿搭迅速建立清晰轮廓。作为今日幸运色，它寓意沉着中保持行动力，让表达更有分寸、判断更坚定，也更适合需要专注与掌控节奏的场合。",
  shades: [
    ["乌金黑", "#1a1612"],
    ["玄青黑", "#1e242c"],
    ["墨玉黑", "#2a2a2a"],
    ["皂罗黑", "#2c241c"],
    ["炭灰黑", "#4a4a4a"],
    ["黛墨黑", "#2b3040"],
  ],
};

const blue: ColorSystem = {
  name: "蓝色系",
  color: "#6ca6cd",
  keywords: "沉静、流动、理性、深邃、清爽",
  description:
    "今日适合用蓝色系呈现沉静、清爽又从容的状态。蓝色的类象偏向流动、理性、深邃与清晰，不同深浅既可以柔和，也可以很有质感。作为今日幸运色，它寓意思路流畅、情绪平稳、沟通自然，让工作、人际与日常安排都更容易找到自己的节奏。",
  shades: [
    ["晴山蓝", "#7bafd4"],
    ["天水蓝", "#6ca6cd"],
    ["群青蓝", "#3d6fa8"],
    ["宝石蓝", "#1e4f8c"],
    ["藏青蓝", "#2c4a6e"],
    ["靛青蓝", "#163a5c"],
  ],
};

/**
 * With gold and silver it belongs to 金, at index 3, and is 大吉 on days of 土.
 */
const white: ColorSystem = {
  name: "白色系",
  color: "#f4ebdd",
  keywords: "干净、留白、轻盈、清晰、舒展",
  description:
    "今日适合用白色系打开空间感与呼吸感。白色的类象偏向干净、留白、轻盈与清晰，能让造型更有层次，也更容易显出精神。作为今日幸运色，它寓意思路清楚、负担减轻，适合需要整理节奏、保持轻快的场合。",
  shades: [
    ["月白", "#f7f1e6"],
    ["牙白", "#f4ebdd"],
    ["米白", "#ede4d4"],
    ["乳白", "#e8dcc8"],
    ["霜白", "#fbf8f2"],
    ["藕荷白", "#e6d5c5"],
  ],
};

const goldAndSilver: ColorSystem = {
  name: "金银色系",
  color: "#c9ccd1",
  keywords: "光泽、提亮、精致、收束、质感",
  description:
    "今日适合用金银色系做点睛。金银的类象偏向光泽、提亮、精致与收束，不必大面积铺开，局部点缀即可提升整体质感。作为今日幸运色，它寓意被看见、被成全，也更适合需要表达分寸与仪式感的场合。",
  shades: [
    ["铂金", "#d9dde2"],
    ["浅金", "#d4c4a0"],
    ["银灰", "#b8b3a6"],
    ["雾银", "#c9ccd1"],
    ["暖金", "#e2d7b8"],
    ["冷银", "#aeb4bb"],
  ],
};

/**
 * With brown it belongs to 土, at index 2, and is 慎用 on days of 木, which restrains it.
 */
const yellow: ColorSystem = {
  name: "黄色系",
  color: "#e8c477",
  keywords: "明亮、温润、生机、信心、展开",
  description:
    "今日适合用黄色系带来明亮与温润。黄色的类象偏向生机、信心与展开，能让气色更有精神，也更容易带动氛围。作为今日幸运色，它寓意机会可见、心情开朗，适合需要表达与推进的日子。",
  shades: [
    ["姜黄", "#f0d48a"],
    ["杏黄", "#e8c477"],
    ["麦黄", "#d4a84a"],
    ["琥珀黄", "#c9963a"],
    ["秋黄", "#e2b85c"],
    ["浅金黄", "#f5e0a8"],
  ],
};

const brown: ColorSystem = {
  name: "棕咖色系",
  color: "#b89b7a",
  keywords: "踏实、暖感、包容、安定、落地",
  description:
    "今日适合用棕咖色系稳住节奏。棕咖的类象偏向踏实、暖感、包容与落地，能让穿搭更有分量，也不显得沉重。作为今日幸运色，它寓意根基稳、步伐实，适合需要沉淀与办事的场合。",
  shades: [
    ["摩卡", "#c4a98a"],
    ["焦糖", "#b89b7a"],
    ["浅咖", "#9c7a58"],
    ["核桃棕", "#7a5a3a"],
    ["可可", "#a88868"],
    ["沙褐", "#d2b89a"],
  ],
};

/**
 * With orange it belongs to 火, at index 1, and is 大吉 on days of 木.
 */
const red: ColorSystem = {
  name: "红色系",
  color: "#d85b61",
  keywords: "热情、醒目、行动、表达、点燃",
  description:
    "今日适合用红色系点燃行动力。红色的类象偏向热情、醒目、表达与推动，适量使用能提气色、提精神。作为今日幸运色，它寓意被回应、有推进，适合需要表现与开场的场合。",
  shades: [
    ["胭脂红", "#e07a7e"],
    ["绛红", "#d85b61"],
    ["朱红", "#c4454b"],
    ["茜红", "#a83238"],
    ["豆沙红", "#b94c52"],
    ["正红", "#8c2a30"],
  ],
};

const orange: ColorSystem = {
  name: "橙色系",
  color: "#e9a064",
  keywords: "活力、温暖、亲和、节奏、连接",
  description:
    "今日适合用橙色系增加亲和与活力。橙色的类象偏向温暖、连接与节奏感，比正红更柔和，也更容易融入日常。作为今日幸运色，它寓意互动顺畅、心情轻快，适合社交与协作的日子。",
  shades: [
    ["杏橙", "#f0b47a"],
    ["柿橙", "#e9a064"],
    ["暖橙", "#d98a4a"],
    ["琥珀橙", "#c47a3a"],
    ["珊瑚橙", "#e08c50"],
    ["浅橙", "#f5c090"],
  ],
};

/**
 * With cyan it belongs to 木, at index 0. On days of 水 the sum wraps round to it: (4 + 1) % 5 = 0.
 */
const green: ColorSystem = {
  name: "绿色系",
  color: "#9dbb8f",
  keywords: "生长、舒展、平衡、修复、生机",
  description:
    "今日适合用绿色系承接生长与修复。绿色的类象偏向舒展、平衡与生机，能让视觉更安定，也更有呼吸感。作为今日幸运色，它寓意状态回升、节奏打开，适合学习、规划与调整的日子。",
  shades: [
    ["竹青", "#b3cba6"],
    ["松绿", "#9dbb8f"],
    ["嫩绿", "#7a9a6c"],
    ["苔绿", "#5c7a50"],
    ["豆绿", "#8aab7c"],
    ["墨绿", "#4a6a40"],
  ],
};

const cyan: ColorSystem = {
  name: "青色系",
  color: "#5f9690",
  keywords: "清透、冷静、疏通、延展、护持",
  description:
    "今日适合用青色系疏通气机。青色的类象偏向清透、冷静、延展与护持，能让整体更干净，也不失层次。作为今日幸运色，它寓意淤滞得化、沟通更顺，适合需要理清头绪的场合。",
  shades: [
    ["石青", "#7aada8"],
    ["黛青", "#5f9690"],
    ["湖青", "#4a7a76"],
    ["影青", "#3a6460"],
    ["天青", "#6a9e98"],
    ["碧青", "#2e524e"],
  ],
};

/** The colours of each element, in the order in which the elements feed each other: 木, 火, 土, 金, 水. */
const SYSTEMS: readonly LuckyColors["systems"][] = [
  [green, cyan],
  [red, orange],
  [yellow, brown],
  [white, goldAndSilver],
  [black, blue],
];

/** How many steps from the element of the day's stem each level lies: what it feeds is best, what it restrains worst. */
const LEVELS = { 大吉: 1, 次吉: 0, 平和: 4, 不宜: 3, 慎用: 2 };

/** The colours of a day from the best to the worst. They are the same for everybody. */
export function luckyColors(day: number): readonly LuckyColors[] {
  // This index must count the elements in the same order as SYSTEMS, or the steps would lead to
  // the wrong pair.
  const element = SixtyCycle.ofDay(day).getHeavenStem().getElement().index;
  // Entries keep the order in which LEVELS is written, and that alone sorts the result from best
  // to worst. A day of 木, index 0, gives red and orange, green and cyan, black and blue, white
  // with gold and silver, and last yellow and brown.
  return Object.entries(LEVELS).map(([level, steps]) => ({
    level,
    systems: SYSTEMS[(element + steps) % SYSTEMS.length] as LuckyColors["systems"],
  }));
}
