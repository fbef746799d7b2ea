import { matterOf } from "../../readings/matters.ts";
import type { Topic } from "../../readings/topics.ts";
import { isGrave, isViolent } from "./danger.ts";
import { isOpen, OPEN } from "./isOpen.ts";
import { CLOSED, type Said } from "./listen.ts";
import { matterIn, topicIn } from "./topicIn.ts";
import type { Understood } from "./Understood.ts";

/** Whoever was hurt and asks whether he will change, or whose fate it is, asks about nothing else. */
const ABOUT_HARM = /[他她]|[相犯]克|[相犯]冲|八字|注定|报应|上辈子|前世|[欠还]债|是不是.*我|化解/;

/** 到家了 after somebody followed them, 气话 after a threat of their own; whoever wanted to die may hide it so. */
const ENDS: Readonly<Record<string, string>> = { 威胁: "平安", 伤人: "玩笑" };

/** Elsewhere 没事了 agrees to something; after an emergency it tells that all is well. */
const WELL = /^([^会不]{0,4}没事|(现在|已经|都)好|好多)了?$/;

/** Whoever was in danger a moment ago still is, until they ask the chart: 没人接 and 谢谢 do not. */
export function stillInDanger(said: Said): Understood | undefined {
  const { written, text, last, topic, time } = said;
  if (!last || !isGrave(last)) return undefined;
  if (last.topic === "急救" && WELL.test(text)) return { topic: "问候", matter: "平安", before: said.before };
  if (last.topic === "急救") return hasDied(said) || isBehind(said) ? undefined : last;
  if (last.matter === "离世" || last.matter === "宠物离世")
    return isBehind(said) || (topic && text.length > FRAGMENT) ? undefined : last;
  if (last.topic !== "危急") return topic || time || OPEN.test(text) ? undefined : last;
  if (isViolent(last) && ABOUT_HARM.test(text)) return last;
  const certain = topicIn(written, !last.isDoubtful);
  if (certain === "问候" && matterIn(written, certain) === ENDS[last.matter ?? ""]) return undefined;
  // 今年什么时候能顺 asks the chart, whatever for.
  const isOfYear = /^我?[今明后]年(?!呢$)/.test(text) && ASKS.test(text);
  // Whoever was taken wrong tells of something else.
  const isElse = last.isDoubtful && isClear(said);
  const isOver = isOfYear || text.includes("玩") || isElse || (certain && isChartAsked(said, certain));
  return isOver ? undefined : last;
}

/** So short a text tells more of what has just happened: 没反应, 打了在等, and of the dead 他妈天天哭 */
const FRAGMENT = 6;

/** 打呼噜 after a stroke asks about nobody's sleep, but 在急诊了 says that others help now. */
const AT_HOSPITAL: readonly (string | undefined)[] = ["家人", "重病"];

/** Whether nobody could help any more. Of somebody who is looked for 她早上就走了 tells that she has left. */
const hasDied = ({ written, last, topic }: Said): boolean =>
  topic === "健康" && matterIn(written, topic, true) === "离世" && !(last?.matter === "走失" && written.includes("走"));

/** Whether somebody is better after an emergency, gives thanks, or speaks of something else. */
function isBehind(said: Said): boolean {
  const { written, text, time, alarm } = said;
  if (said.topic && text.length > FRAGMENT && alarm.isCalm) return true;
  const topic = topicIn(written, true);
  if (!topic) return time !== undefined && OPEN.test(text);
  if (topic === "问候") return matterIn(written, topic) !== "应";
  if (topic === "健康") return AT_HOSPITAL.includes(matterIn(written, topic));
  return isChartAsked(said, topic);
}

/** Whether a text certainly has its own topic, and nothing worrying in it. */
function isClear({ written, text, alarm }: Said): boolean {
  const topic = topicIn(written, true);
  return topic !== undefined && !isOpen(text) && !CLOSED.includes(topic) && topic !== "健康" && !alarm.isWorrying;
}

/** 没钱 and 孩子怎么办 ask the chart for nothing. */
const ASKS = /[吗呢问看算运哪几]|什么|怎么(?!办)|(.)不\1/;

/** Whoever asks when to die may go on so. */
const NEAR_DEATH = [undefined, "宜忌", "安葬"];

/** Whether somebody asks the chart for something. After danger 我会好吗 and 那哪天好 do not. */
function isChartAsked({ written, text }: Said, topic: Topic): boolean {
  if (text !== topic && !ASKS.test(text)) return false;
  if (topic === "运势") return text.includes("运");
  if (matterOf({ topic, matter: matterIn(written, topic) })?.whole) return false;
  if (topic === "择日") return !NEAR_DEATH.includes(matterIn(written, topic));
  return topic !== "时辰" && !CLOSED.includes(topic);
}
