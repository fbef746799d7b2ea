import { yearAt } from "./moments.ts";
import { plainWords } from "./plainWords.ts";
import { type AskedTime, dayAt, timeIn } from "./timeIn.ts";
import { isAside, isGrave, matterIn, matters, OPEN, PARTS_OF_LIFE, type Topic, topicIn, unknownIn } from "./topicIn.ts";
import { whoseIn } from "./whoseIn.ts";

/** What somebody wants to know. */
export interface Understood {
  readonly topic: Topic;
  /** 跳槽, 买房 */
  readonly matter?: string | undefined;
  readonly time?: AskedTime | undefined;
  /** Whoever asks speaks of themselves. */
  readonly isSelf?: boolean;
  /** Whose luck is asked about, when it is somebody else's: 老公 */
  readonly whose?: string | undefined;
  /** What thanks or a question about something else broke into. */
  readonly before?: Understood | undefined;
}

const thisYear = (now: number): AskedTime => ({ unit: "year", year: yearAt(now) });

/** Whether a matter is answered alike at all times. */
function isTimeless({ topic, matter = "" }: Understood): boolean {
  const { whole, any } = matters[topic]?.[matter] ?? {};
  return whole === true || any?.length === 0;
}

/** Whether a matter is somebody else's, like a child's. */
const isOfOther = ({ topic, matter = "" }: Understood): boolean => matters[topic]?.[matter]?.other === true;

/** 那明年呢 goes on with the last question. */
const GOES_ON = /^那|呢$|^还[有能会要该]|^怎么.{1,2}$|^(哪个|哪几个|几)月/;
const WHICH_MONTH = /(哪个|哪几个|几)月/;
const GREETING = /^(你好|您好|在吗|小岚|师兄|请问|想请教|hi|hello|嗨)+(?=.{3})/;
/** Nothing but a wish to hear more of the same. */
const MORE =
  /^(那|我|你)?(该|要)?(为什么|怎么办|然后|还有|继续|再说说?|再说一遍|换一?个?说法|(详细|具体|仔细)?(说说|讲讲|展开说?说?))(呢|吗|吧|看)?$/;
/** The last answer was too hard. */
const UNCLEAR = /^(这|那)?(是)?什么意思$|^(没|看不|没看)懂$/;

/** The time that is asked about; not that of 今天和老婆吵架了, which tells what has happened. */
function timeAsked(text: string, topic: Topic | undefined, now: number, firstYear: number): AskedTime | undefined {
  const time = timeIn(text, now, firstYear);
  const isPast = time?.unit === "day" && time.day < dayAt(now) + Number(text.includes("了"));
  const isEvent = isPast && (topic ? PARTS_OF_LIFE.includes(topic) : !OPEN.test(text) && !GOES_ON.test(text));
  return isEvent ? undefined : time;
}

/** Nobody goes on with these, but with what was spoken of before them. */
const closed: readonly Topic[] = ["危急", "题外", "自己", "问候", "不懂"];

/** Whoever was in danger a moment ago still is, until they ask the chart: 没人接, 谢谢 and 我会好吗 do not. */
function isStillOf(grave: Understood, text: string, topic: Topic | undefined, time: AskedTime | undefined): boolean {
  if (grave.topic !== "危急") return !topic && !time && !OPEN.test(text);
  const isChartAsked = topic && !closed.includes(topic) && (topic !== "运势" || text.includes("运"));
  return topic !== "危急" && !isChartAsked && !text.includes("玩");
}

/**
 * Reads a question in simplified characters. What it leaves out stands in the last one. `firstYear` is the year in which
 * somebody counts as one year old.
 */
export function understand(question: string, last: Understood | undefined, now: number, firstYear: number): Understood {
  const whole = plainWords(question.toLowerCase()).replace(/[？?！!。，,.\s]/g, "");
  // Whoever greets first wants to know something else.
  const text = whole.replace(GREETING, "") || whole;
  const topic = topicIn(text);
  const time = timeAsked(text, topic, now, firstYear);
  if (last && isGrave(last) && isStillOf(last, text, topic, time)) return last;
  const before = last && closed.includes(last.topic) ? last.before : last;
  if (before && MORE.test(text)) return before;
  if (before && UNCLEAR.test(text)) return { topic: "自己", matter: "说白话", before };
  const goesOn = GOES_ON.test(text) ? before : undefined;
  const named = whoseIn(text);
  const isSelf = (!named && text.includes("我")) || goesOn?.isSelf === true;
  if (topic && closed.includes(topic)) return { topic, matter: matterIn(text, topic), time, isSelf, before };
  // Whoever says 我 speaks of nobody else any longer.
  const others = text.includes("我") ? undefined : before;
  const whose = named ?? others?.whose;
  if (topic) {
    const isSame = others?.topic === topic;
    const own = matterIn(text, topic) ?? (goesOn?.topic === topic ? goesOn.matter : undefined);
    const matter = isSame && !named && isOfOther(others) ? others.matter : own;
    if ((PARTS_OF_LIFE.includes(topic) || (topic === "运势" && !time)) && !matter && isAside(text, topic))
      return { topic: "不懂", matter: matterIn(text, "不懂"), isSelf, before };
    return { topic, matter, time: time ?? goesOn?.time, isSelf, whose: isSame || goesOn ? whose : named };
  }
  const unknown = unknownIn(text);
  if (before && (time || goesOn) && unknown <= (goesOn ? 2 : 1)) {
    const year = WHICH_MONTH.test(text) && before.time?.unit !== "year" ? thisYear(now) : before.time;
    const matter = isTimeless(before) && !(others && isOfOther(others)) ? undefined : before.matter;
    return { ...before, matter, time: time ?? year, isSelf: isSelf || before.isSelf === true, whose };
  }
  return (time || OPEN.test(text)) && unknown <= 1
    ? { topic: "运势", time, isSelf, whose: named }
    : { topic: "不懂", matter: matterIn(text, "不懂"), isSelf, before };
}
