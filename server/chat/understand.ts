import { SHENSHA_NAMES } from "#engines/bazi/index.ts";
import matterWords from "./data/matters.json" with { type: "json" };
import topicWords from "./data/topics.json" with { type: "json" };
import undertakings from "./data/undertakings.json" with { type: "json" };
import { yearAt } from "./moments.ts";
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
  /** What thanks or a question about something else broke into. */
  readonly before?: Understood | undefined;
}

/** Sentences for a time that is good or hard for a matter, and for any. */
export interface Matter {
  readonly words: string;
  readonly good?: readonly string[];
  readonly hard?: readonly string[];
  readonly any: readonly string[];
  /** Whether these are the whole answer: the chart has nothing to say of it. */
  readonly whole?: boolean;
  /** Whether it is about somebody else, like a child, of whom the next questions are too. */
  readonly other?: boolean;
}

export const matters = matterWords as { readonly [Name in Topic]?: Readonly<Record<string, Matter>> };

const wordsIn = (text: string) => text.split(" ").filter(Boolean);

const topics = Object.entries(topicWords).map(([topic, text]) => {
  // 桃花 is asked about as love.
  const names = topic === "神煞" ? SHENSHA_NAMES.filter((name) => name !== "桃花") : [];
  return { name: topic as Topic, words: [...wordsIn(text), ...names] };
});

const PARTS_OF_LIFE: readonly Topic[] = ["事业", "财富", "感情", "学业"];
const partsOfLife = topics.filter(({ name }) => PARTS_OF_LIFE.includes(name));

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
  const found = urgent ?? closest(text, topics);
  // 工作不顺 is about work.
  return ((found?.name === "运势" && closest(text, partsOfLife)) || found)?.name;
}

function matterIn(text: string, topic: Topic): string | undefined {
  // What a day is chosen for, the particular before the general.
  if (topic === "择日")
    return Object.entries(undertakings).find(([, { words }]) =>
      wordsIn(words).some((word) => text.includes(word)),
    )?.[0];
  const ofTopic = Object.entries(matters[topic] ?? {}).map(([name, { words }]) => ({ name, words: wordsIn(words) }));
  return closest(text, ofTopic)?.name;
}

const thisYear = (now: number): AskedTime => ({ unit: "year", year: yearAt(now) });

/** Whether a matter is answered alike at all times. */
function isTimeless({ topic, matter = "" }: Understood): boolean {
  const { whole, any } = matters[topic]?.[matter] ?? {};
  return whole === true || any?.length === 0;
}

/** Without a topic these still ask how things stand. */
const OPEN = /怎么样|如何|好不好|好吗|注意|发生|怎样|好消息|好事|算算|我的命|建议/;
/** 那明年呢 goes on with the last question. */
const GOES_ON = /^那|呢$|^还[有能会要该]|^怎么.{1,2}$|^(哪个|哪几个|几)月/;
const WHICH_MONTH = /(哪个|哪几个|几)月/;
const GREETING = /^(你好|您好|在吗|小岚|师兄|请问|想请教|hi|hello|嗨)+(?=.{3})/;
/** Nothing but a wish to hear more of the same. */
const MORE =
  /^(那|我|你)?(该|要)?(为什么|为啥|怎么办|然后|还有|继续|再说说?|再说一遍|换一?个?说法|(详细|具体|仔细)?(说说|讲讲|展开说?说?))(呢|吗|吧|看)?$/;
/** The last answer was too hard. */
const UNCLEAR = /^(这|那)?(是)?(什么|啥)意思$|^(没|看不|没看)懂$/;
/** Nobody goes on with these, but with what was spoken of before them. */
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
  const before = last && closed.includes(last.topic) ? last.before : last;
  if (before && MORE.test(text)) return before;
  if (before && UNCLEAR.test(text)) return { topic: "自己", matter: "说白话", before };
  const goesOn = GOES_ON.test(text) ? before : undefined;
  const isSelf = text.includes("我") || goesOn?.isSelf === true;
  if (topic && closed.includes(topic)) return { topic, matter: matterIn(text, topic), time, isSelf, before };
  if (topic) {
    const isOfOther = before?.topic === topic && !text.includes("我") && matters[topic]?.[before.matter ?? ""]?.other;
    const own = matterIn(text, topic) ?? (goesOn?.topic === topic ? goesOn.matter : undefined);
    const matter = isOfOther ? before.matter : own;
    return { topic, matter, time: time ?? goesOn?.time, isSelf };
  }
  if (before && (time || goesOn)) {
    const year = WHICH_MONTH.test(text) && before.time?.unit !== "year" ? thisYear(now) : before.time;
    const matter = isTimeless(before) ? undefined : before.matter;
    return { ...before, matter, time: time ?? year, isSelf: isSelf || before.isSelf === true };
  }
  return time || OPEN.test(text)
    ? { topic: "运势", time, isSelf }
    : { topic: "不懂", matter: matterIn(text, "不懂"), isSelf, before };
}
