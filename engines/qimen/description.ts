import type { Birth } from "#engines/bazi/index.ts";
import { calculate } from "./calculate.ts";
import type { QijuChoice, QimenRules } from "./QiMenResult.ts";
import { paipanName, QIJU_TYPES } from "./qijuNames.ts";

/** 拆补转盘-阳三: how a chart is raised, and which ju came of it, unless there is no such chart. */
export function description(birth: Birth, choice: QijuChoice, rules: QimenRules): string {
  const method = `${QIJU_TYPES[choice.qijuType]}${paipanName(choice.paipanMethod)}`;
  try {
    return `${method}-${calculate(birth, choice, rules).juShu.replace(/[遁局]/g, "")}`;
  } catch {
    return method;
  }
}
