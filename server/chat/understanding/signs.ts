import type { Topic } from "../../readings/topics.ts";

/** These say nothing about what is asked. */
const EMPTY = /[^\p{L}\p{N}]|[那呢吗啊呀吧嘛]/gu;

/** Up to so many characters their number is a sign, too: mostly small talk is as short, and hardly an emergency. */
const SHORT = 6;

/** What a question is read by: its characters, and each with the next one; ^ and $ are its ends. */
export function signsOf(text: string): string[] {
  const characters = [...text.replace(EMPTY, "")];
  const pairs = ["^", ...characters].map((character, i) => character + (characters[i] ?? "$"));
  const length = characters.length <= SHORT ? [`#${characters.length}`] : [];
  return [...new Set([...characters, ...pairs, ...length])];
}

/** What a talk was about before a question. */
export interface Before {
  /** What one can go on with: thanks do not end it. 感情/争吵 */
  readonly open: string | undefined;
  /** The topic of the very last question. */
  readonly last: Topic;
}

export const topicOf = (label: string): Topic => label.split("/")[0] as Topic;

/** Nobody goes on with these, but with what was spoken of before them. */
export const ASIDE: readonly Topic[] = ["题外", "自己", "问候", "不懂"];
export const IN_DANGER: readonly Topic[] = ["危急", "急救"];
export const CLOSED: readonly Topic[] = [...IN_DANGER, ...ASIDE];

/** What a talk is about after a question on `label`. */
export const after = (label: string, before: Before | undefined): Before => ({
  open: ASIDE.includes(topicOf(label)) ? before?.open : label,
  last: topicOf(label),
});

/** What a talk tells of the next question, beside its words. */
export const signsOfTalk = ({ open = "", last }: Before): string[] => [`open ${topicOf(open)}`, `last ${last}`];

/** What `tools/learnQuestions.ts` writes: a line with this, and then for each sign a byte for each label and each of SAME. */
export interface Learnt {
  readonly signs: readonly string[];
  /** A topic, or one of its matters: 感情, 感情/争吵 */
  readonly labels: readonly string[];
}

/** Signs speak also for going on with the topic that is open, and with its very matter: 怎么办, 为什么 */
export const SAME = ["topic", "matter"] as const;

/** By so much a sign speaks for a label, or against it, for each 1 of its byte. */
export const STEP = 0.5;
