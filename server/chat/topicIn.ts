import { matterOf } from "../readings/matters.ts";
import type { Asked } from "../readings/Talk.ts";
import type { Topic } from "../readings/topics.ts";
import { type Likely, likelyTopics } from "./likelyTopics.ts";
import { withoutTime } from "./timeIn.ts";

export const PARTS_OF_LIFE: readonly Topic[] = ["事业", "财富", "感情", "学业"];

/** Help is offered rather once too often: from this share of 危急 on nothing else is answered. */
const DANGER = 0.35;
/** From this one on an answer also says who listens. */
const WORRY = 0.15;
/** Nothing is guessed of what is less likely. */
const LIKELY = 0.1;
/** This is asked of questions that may only go on with the last one. */
const CERTAIN = 0.6;
/** And this of what a day is chosen for: the almanac may speak for one thing and against another. */
const RATHER_CERTAIN = 0.3;

const dangerIn = (text: string): number => likelyTopics(text).get("危急")?.share ?? 0;

export const isSurelyDanger = (text: string): boolean => dangerIn(text) >= CERTAIN;

/** Whether somebody may be in danger, whatever else they ask. */
export const soundsWorrying = (text: string): boolean => dangerIn(text) >= WORRY;

/** By so much it is likelier that somebody goes on with the last topic. */
const GOING_ON = 2;

/** What a question is about, after one about `before`. 那明年呢 names nothing, 你好 certainly does. */
export function topicIn(text: string, isCertain = isOpen(text), before?: Topic): Topic | undefined {
  if (dangerIn(text) >= DANGER) return "危急";
  const likelihood = ([topic, { share, certainty }]: [string, Likely]) =>
    share * certainty * (topic === before ? GOING_ON : 1);
  const [found] = [...likelyTopics(text)]
    .filter(([topic]) => topic !== "危急")
    .sort((one, other) => likelihood(other) - likelihood(one));
  if (!found) return undefined;
  const [topic, { share }] = found as [Topic, Likely];
  const isKnown = topic !== "不懂" && !(topic === "运势" && isOpen(text));
  return isKnown && share >= (isCertain ? CERTAIN : LIKELY) ? topic : undefined;
}

/** What a question is about within its topic. */
export function matterIn(text: string, topic: Topic, isCertain = false): string | undefined {
  const { matter = "", certainty = 0 } = likelyTopics(text).get(topic) ?? {};
  const least = isCertain ? CERTAIN : topic === "择日" ? RATHER_CERTAIN : 0;
  return matter && certainty >= least ? matter : undefined;
}

interface Heard extends Asked {
  readonly isWorrying?: boolean;
}

/** Whether somebody is in danger or in distress: neither luck nor a model is for them then. */
export const isGrave = (asked: Heard) =>
  asked.topic === "危急" || asked.isWorrying === true || matterOf(asked)?.grave === true;

/** Without a topic these still ask how things stand. */
export const OPEN = /怎么样|如何|好不好|好吗|注意|发生|怎样|好消息|好事|算算|我的命|建议/;

/** Words that ask without saying what about. */
const EMPTY =
  /大概|比较|到底|究竟|其实|然后|现在|合适|适合|顺利?|多久|一[下点些个]|(机会|希望)大?|别的|其他|结果|[我你您他她它自己帮给请问想看算说讲觉得的了吗呢啊吧呀嘛么嗯呃等和那这还也都就又再最太很会能要应该可以是不有没怎样为什哪个几年月份时候点些好坏差行到成情况]/g;

/** Whether a question names nothing but a time: 那明年怎么样 */
export const isOpen = (text: string): boolean => withoutTime(text).replace(OPEN, "").replace(EMPTY, "") === "";
