import { z } from "#contract/zod.ts";
import { COMBINATIONS, PATTERNS, STRENGTHS } from "#engines/bazi/index.ts";
import { Element } from "#engines/kairal/index.ts";

/** One of the known texts. An empty one takes a choice back. */
const choiceOf = <const Name extends string>(names: readonly Name[], refusal: string) =>
  z.union([z.literal("").transform(() => undefined), z.enum(names)], refusal).optional();

const element = choiceOf(Element.names, "五行有误，请重新选择");

/** What somebody judges otherwise than the rules of their settings. */
export const JudgementChoices = z.object({
  qiangRuo: choiceOf(STRENGTHS, "没有这种强弱，请重新选择"),
  geJu: choiceOf(PATTERNS, "没有这种格局，请重新选择"),
  shiShenZuHe: choiceOf(COMBINATIONS, "没有这种十神组合，请重新选择"),
  // 喜神, 用神, 闲神, 仇神, 忌神
  xi: element,
  xiang: element,
  xian: element,
  chou: element,
  ji: element,
});
export type JudgementChoices = Readonly<z.infer<typeof JudgementChoices>>;
