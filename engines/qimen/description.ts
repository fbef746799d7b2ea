import type { Birth } from "#engines/bazi/index.ts";
import { calculate } from "./calculate.ts";
import type { QijuChoice, QimenRules } from "./QiMenResult.ts";

export const QIJU_TYPES = ["自定", "拆补", "阴盘", "置闰", "茅山"] as const;
export const PAIPAN_METHODS = ["", "飞盘", "转盘"] as const;

/** 拆补转盘-阳三: how a chart is raised, and which ju came of it. */
export function description(birth: Birth, choice: QijuChoice, rules: QimenRules): string {
  const { juShu } = calculate(birth, choice, rules);
  return `${QIJU_TYPES[choice.qijuType]}${PAIPAN_METHODS[choice.paipanMethod]}-${juShu.replace(/[遁局]/g, "")}`;
}
