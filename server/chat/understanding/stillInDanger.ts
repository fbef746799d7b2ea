import { isGrave } from "./danger.ts";
import type { Said } from "./listen.ts";
import { IN_DANGER } from "./signs.ts";
import type { Understood } from "./Understood.ts";

/** 我要走了 is an ordinary farewell, but not from somebody who was in distress a moment ago. */
export const leavesInDistress = ({ last, topic, matter }: Said): boolean =>
  last !== undefined && isGrave(last) && last.matter !== "平安" && topic === "问候" && matter === "别";

/** 到家了 after somebody followed them, 气话 after a threat of their own; whoever wanted to die may hide it so. */
const ENDS: Readonly<Record<string, string>> = { 威胁: "平安", 伤人: "玩笑" };

/** 他没事吧 and 他醒了没有 only hope that all is well. */
const HOPES = /[吗吧么呢]$|(.)[不没]\1|了没有?$|是否/;

/** Elsewhere 没事了 agrees to something; after an emergency it tells that all is well. */
const WELL = /^([^会不]{0,4}没事|(现在|已经|都)好|好多)了?$/;

/** Whoever says that a danger is over is heard. */
export function wellAgain({ text, topic, matter, last, before }: Said): Understood | undefined {
  const end = last?.topic === "急救" ? "平安" : ENDS[last?.matter ?? ""];
  const isSaid = (topic === "问候" && matter === end && !HOPES.test(text)) || (end === "平安" && WELL.test(text));
  return end && isSaid ? { topic: "问候", matter: end, before } : undefined;
}

/** Whoever was in danger a moment ago still is, as long as a careful listener would think so: 没人接, 谢谢 */
export function stillInDanger({ text, alarm, last, topic, matter }: Said): Understood | undefined {
  if (!last || !IN_DANGER.includes(last.topic)) return undefined;
  const isHope = (topic === "问候" && matter === "平安") || (/没事|要紧/.test(text) && HOPES.test(text));
  // An emergency that was only guessed is over with the next question, but not with 应该没事吧.
  if (last.isDoubtful) return isHope && last.topic === "急救" ? last : undefined;
  return isHope || !alarm.isOver ? last : undefined;
}
