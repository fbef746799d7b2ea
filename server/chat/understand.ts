import { SHENSHA_NAMES } from "#engines/bazi/index.ts";
import matterWords from "./data/matters.json" with { type: "json" };
import topicWords from "./data/topics.json" with { type: "json" };
import { type AskedTime, timeIn } from "./timeIn.ts";

export type Topic = keyof typeof topicWords | "不懂";

/** What somebody wants to know. */
export interface Understood {
  readonly topic: Topic;
  /** 跳槽, 买房 */
  readonly matter?: string | undefined;
  readonly time?: AskedTime | undefined;
  /** Whoever asks speaks of themselves. */
  readonly isSelf?: boolean;
}

/** Sentences for a time that is good or hard for a matter, and for any. */
export interface Matter {
  readonly words: string;
  readonly good?: readonly string[];
  readonly hard?: readonly string[];
  readonly any: readonly string[];
  /** Whether these are the whole answer: the chart has nothing to say of it. */
  readonly whole?: boolean;
}

export const matters = matterWords as { readonly [Name in Topic]?: Readonly<Record<string, Matter>> };

const wordsIn = (text: string) => text.split(" ").filter(Boolean);

const topics = Object.entries(topicWords).map(([topic, text]) => {
  // 桃花 is asked about as love.
  const names = topic === "神煞" ? SHENSHA_NAMES.filter((name) => name !== "桃花") : [];
  return { name: topic as Topic, words: [...wordsIn(text), ...names] };
});

/** How many characters of a text are covered by any of these words. */
function covered(text: string, words: readonly string[]): number {
  const places = new Set<number>();
  for (const word of words)
    for (let at = text.indexOf(word); at >= 0; at = text.indexOf(word, at + 1))
      for (let i = 0; i < word.length; i++) places.add(at + i);
  return places.size;
}

/** The entry whose words cover most of a text; of equals the earlier one. */
function closest<Entry extends { readonly words: readonly string[] }>(text: string, entries: readonly Entry[]) {
  let most = 0;
  let found: Entry | undefined;
  for (const entry of entries) {
    const characters = covered(text, entry.words);
    if (characters > most) [most, found] = [characters, entry];
  }
  return found;
}

function topicIn(text: string): Topic | undefined {
  const urgent = topics.find(({ name, words }) => name === "危急" && words.some((word) => text.includes(word)));
  return (urgent ?? closest(text, topics))?.name;
}

function matterIn(text: string, topic: Topic): string | undefined {
  const ofTopic = Object.entries(matters[topic] ?? {}).map(([name, { words }]) => ({ name, words: wordsIn(words) }));
  return closest(text, ofTopic)?.name;
}

/** Without a topic these still ask how things stand. */
const OPEN = /怎么样|如何|好不好|好吗|注意|发生|怎样|算算|我的命|建议/;
/** 那明年呢 goes on with the last question. */
const GOES_ON = /^那|呢$/;
const GREETING = /^(你好|您好|在吗|小岚|师兄|请问|想请教|hi|hello|嗨)+(?=.{3})/;
/** Nothing but a wish to hear more of the same. */
const MORE =
  /^(那|我|你)?(该|要)?(为什么|为啥|怎么办|然后|还有|继续|再说说?|再说一遍|换一?个?说法|(详细|具体|仔细)?(说说|讲讲|展开说?说?))(呢|吗|吧|看)?$/;
/** These are whole talks of their own, with which nobody goes on. */
const closed: readonly Topic[] = ["危急", "题外", "自己", "问候", "不懂"];

/**
 * Reads a question in simplified characters. What it leaves out stands in the last one. `firstYear` is the year in which
 * somebody counts as one year old.
 */
export function understand(question: string, last: Understood | undefined, now: number, firstYear: number): Understood {
  const whole = question.toLowerCase().replace(/[？?！!。，,.\s]/g, "");
  // Whoever greets first wants to know something else.
  const text = whole.replace(GREETING, "") || whole;
  const time = timeIn(text, now, firstYear);
  const topic = topicIn(text);
  const before = last && !closed.includes(last.topic) ? last : undefined;
  if (before && MORE.test(text)) return before;
  const goesOn = GOES_ON.test(text) ? before : undefined;
  const isSelf = text.includes("我") || goesOn?.isSelf === true;
  if (topic) {
    const isShort = !closed.includes(topic);
    return { topic, matter: matterIn(text, topic), time: time ?? (isShort ? goesOn?.time : undefined), isSelf };
  }
  if (before && (time || goesOn))
    return { ...before, time: time ?? before.time, isSelf: isSelf || before.isSelf === true };
  return time || OPEN.test(text)
    ? { topic: "运势", time, isSelf }
    : { topic: "不懂", matter: matterIn(text, "不懂"), isSelf };
}
