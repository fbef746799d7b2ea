import { matterOf } from "../readings/matters.ts";
import { type AskedTime, dayAt } from "../readings/moments.ts";
import type { Asked } from "../readings/Talk.ts";
import type { Topic } from "../readings/topics.ts";
import { plainWords } from "./plainWords.ts";
import { asksForDate, timeIn } from "./timeIn.ts";
import { isGrave, isOpen, matterIn, OPEN, PARTS_OF_LIFE, soundsWorrying, topicIn } from "./topicIn.ts";
import { speaksOfSelf, whoseIn } from "./whoseIn.ts";

/** What somebody wants to know. */
export interface Understood extends Asked {
  /** Whoever asks speaks of themselves. */
  readonly isSelf?: boolean;
  /** Whose luck is asked about, when it is somebody else's: 老公 */
  readonly whose?: string | undefined;
  /** What thanks or a question about something else broke into. */
  readonly before?: Understood | undefined;
  /** Whoever asks may be in danger. */
  readonly isWorrying?: boolean;
}

/** Whether a matter is answered alike at all times. */
function isTimeless(asked: Asked): boolean {
  const { whole, any } = matterOf(asked) ?? {};
  return whole === true || any?.length === 0;
}

/** Whether a matter is somebody else's, like a child's. */
const isOfOther = (asked: Asked): boolean => matterOf(asked)?.other === true;

/** What differs from time to time. Of any other topic 那明年呢 asks how things will go. */
const CHANGING: readonly Topic[] = [...PARTS_OF_LIFE, "运势", "太岁", "紫微", "健康"];
/** A day has its colours and its directions. */
const OF_DAYS: readonly Topic[] = ["五行", "方位", "时辰"];
const changesWith = ({ unit }: AskedTime, { topic, time: last }: Understood): boolean =>
  CHANGING.includes(topic) ||
  (topic === "择日" && (unit === "day" || unit === "month")) ||
  (OF_DAYS.includes(topic) && unit === "day" && last?.unit === "day");

/** 那明年呢 goes on with the last question. */
const GOES_ON =
  /^那|呢$|^还[有能会要该]|^怎么.{1,2}$|^[能会].{1,2}[吗么]$|^(哪个|哪几个|几)月|^(哪[一几]?天|几号|几点)/;
const GREETING = /^(你好|您好|在吗|小岚|师兄|请问|想请教|hi|hello|嗨)+(?=.{3})/;
/** Nothing but a wish to hear more of the same. */
const MORE =
  /^(那|我|你)?(该|要)?(为什么(这么.)?|怎么办|然后|还有|继续|再说说?|再说一遍|换一?个?说法|(详细|具体|仔细)?(说说|讲讲|展开说?说?))(呢|吗|吧|看)?$/;
/** 怎么化解, 什么时候能好起来 and 是什么样的人 ask about what was just spoken of. */
const isOfLast = (text: string, found: Topic | undefined, last: Understood): boolean =>
  (found === "运势" && /化解|好起来|[会能]好/.test(text)) ||
  (found === "性格" && last.topic === "感情" && /^那?是?什么样/.test(text));
/** 严重吗 and 要不要走 hardly say what about. */
const BRIEF = /^(?=.*(吗|么|怎|多久|(.)不\2)).{2,5}$/;
/** The last answer was too hard. */
const UNCLEAR = /^(这|那)?(是)?什么意思$|^(没|看不|没看)懂$/;

/** The time that is asked about; not that of 今天和老婆吵架了, which tells what has happened. */
function timeAsked(
  text: string,
  topic: Topic | undefined,
  now: number,
  firstYear: number,
  last: AskedTime | undefined,
): AskedTime | undefined {
  const time = timeIn(text, now, firstYear, GOES_ON.test(text) ? last : undefined);
  const isPast = time?.unit === "day" && time.day < dayAt(now) + Number(text.includes("了"));
  const isEvent = isPast && (topic ? PARTS_OF_LIFE.includes(topic) : !OPEN.test(text) && !GOES_ON.test(text));
  return isEvent ? undefined : time;
}

/** Nobody goes on with these, but with what was spoken of before them. */
const closed: readonly Topic[] = ["危急", "题外", "自己", "问候", "不懂"];

/** 没钱 and 孩子怎么办 ask the chart for nothing. */
const ASKS = /[吗呢问看算运哪几]|什么|怎么(?!办)|(.)不\1/;

/** Whether somebody asks the chart for something. After danger 我会好吗 and 那哪天好 do not. */
function isChartAsked(text: string, topic: Topic): boolean {
  if (text !== topic && !ASKS.test(text)) return false;
  if (topic === "运势") return text.includes("运");
  if (topic === "择日") return asksForDate(text) || matterIn(text, topic) !== undefined;
  return topic !== "时辰" && !closed.includes(topic);
}

/** Whoever was in danger a moment ago still is, until they ask the chart: 没人接 and 谢谢 do not. */
function isStillOf(grave: Understood, text: string, topic: Topic | undefined, time: AskedTime | undefined): boolean {
  if (grave.topic !== "危急") return !topic && !time && !OPEN.test(text);
  const certain = topicIn(text, true);
  return certain !== "危急" && !text.includes("玩") && !(certain && isChartAsked(text, certain));
}

/**
 * Reads a question in simplified characters. What it leaves out stands in the last one. `firstYear` is the year in which
 * somebody counts as one year old.
 */
export function understand(question: string, last: Understood | undefined, now: number, firstYear: number): Understood {
  const whole = plainWords(question.toLowerCase()).replace(/[？?！!。，,.\s]/g, "");
  // Whoever greets first wants to know something else.
  const text = whole.replace(GREETING, "") || whole;
  const meant = meantBy(text, last, now, firstYear);
  return soundsWorrying(text) ? { ...meant, isWorrying: true } : meant;
}

/** 什么时候合适 says nothing but when. */
const asksOnlyWhen = (text: string, now: number, firstYear: number): boolean =>
  isOpen(text) && !text.includes("我") && (GOES_ON.test(text) || timeIn(text, now, firstYear) !== undefined);

function meantBy(text: string, last: Understood | undefined, now: number, firstYear: number): Understood {
  const isBrief = last !== undefined && BRIEF.test(text);
  const found = last && asksOnlyWhen(text, now, firstYear) ? undefined : topicIn(text, isBrief || isOpen(text));
  const before = last && closed.includes(last.topic) ? last.before : last;
  const time = timeAsked(text, found, now, firstYear, before?.time);
  if (last && isGrave(last) && isStillOf(last, text, found, time)) return last;
  const isMore = before !== undefined && isOfLast(text, found, before);
  const topic = isMore ? before.topic : found;
  if (before && MORE.test(text)) return before;
  if (before && UNCLEAR.test(text)) return { topic: "自己", matter: "说白话", before };
  // Also of a lost purse one asks 能找回来吗.
  const subject = last?.topic === "题外" ? last : before;
  if (subject && isBrief && !topic && !time)
    return { ...subject, matter: matterIn(text, subject.topic, true) ?? subject.matter };
  const goesOn = isMore || GOES_ON.test(text) ? before : undefined;
  const spokenOf = whoseIn(text);
  const isPronoun = spokenOf !== undefined && "他她".includes(spokenOf);
  const named = isPronoun ? undefined : spokenOf;
  const isSelf = (!named && speaksOfSelf(text)) || (!spokenOf && goesOn?.isSelf === true);
  if (topic && closed.includes(topic)) return { topic, matter: matterIn(text, topic), time, isSelf, before };
  // Whoever says 我 speaks of nobody else any longer.
  const others = text.includes("我") ? undefined : before;
  // Of love one's own chart tells as well.
  const whose = named ?? others?.whose ?? (topic === "感情" ? undefined : spokenOf);
  if (topic) {
    const isSame = others?.topic === topic;
    const own = (isMore ? undefined : matterIn(text, topic)) ?? (goesOn?.topic === topic ? goesOn.matter : undefined);
    const matter = isSame && !named && isOfOther(others) ? others.matter : own;
    const isAlways = isTimeless({ topic, matter });
    // 怎么发财 asks for a way, not for the years just named.
    const lastTime = isAlways || text.startsWith("怎么") ? undefined : goesOn?.time;
    // 我妈天天催婚 asks nothing about her love.
    const isOwn = isAlways && topic === "感情";
    const asked = isSame || goesOn || isPronoun ? whose : named;
    return { topic, matter, time: time ?? lastTime, isSelf, whose: isOwn ? undefined : asked };
  }
  if (before && (time || goesOn) && isOpen(text)) {
    if (time && !changesWith(time, before))
      return { topic: "运势", time, isSelf: isSelf || before.isSelf === true, whose };
    const isKept = OF_DAYS.includes(before.topic) || !isTimeless(before) || (others && isOfOther(others));
    const matter = isKept ? before.matter : undefined;
    return { ...before, matter, time: time ?? before.time, isSelf: isSelf || before.isSelf === true, whose };
  }
  return (time || OPEN.test(text)) && isOpen(text)
    ? { topic: "运势", matter: matterIn(text, "运势"), time, isSelf, whose: named }
    : { topic: "不懂", matter: soundsWorrying(text) ? "沉重" : matterIn(text, "不懂"), isSelf, before };
}
