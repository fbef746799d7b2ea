import type { AskedTime } from "../../readings/moments.ts";
import type { About } from "../../readings/Talk.ts";
import type { Topic } from "../../readings/topics.ts";
import { type Alarm, alarmIn, NO_ALARM } from "./danger.ts";
import { type Course, hear, likeliest } from "./likelyTopics.ts";
import { CLOSED } from "./signs.ts";
import { timeMeant } from "./timeMeant.ts";
import type { Understood } from "./Understood.ts";
import { namesOnlyWho, speaksOfSelf, whoseIn } from "./whoseIn.ts";
import { isCorrection, withoutTurn } from "./withoutTurn.ts";

/** What a question names by itself, and what it may go on with. */
export interface Said {
  /** Without greeting, turn and punctuation: by this it was learnt what questions are about. */
  readonly written: string;
  /** The same in plain words, in which patterns look for times and people. */
  readonly text: string;
  /** What the talk may be about from now on. */
  readonly course: Course;
  readonly alarm: Alarm;
  /** What it is about in its talk. */
  readonly topic: Topic;
  readonly matter: string | undefined;
  readonly time: AskedTime | undefined;
  readonly orTime: AskedTime | undefined;
  /** That of the talk, if this is asked about. */
  readonly kept: AskedTime | undefined;
  /** Whose luck it is about: 老公, or 他 who was named before. */
  readonly named: string | undefined;
  readonly pronoun: string | undefined;
  readonly isSelf: boolean;
  /** 那我老公呢 and 我问的是我自己 say nothing else. */
  readonly isOnlyWho: boolean;
  readonly last: Understood | undefined;
  /** The last one that one can go on with: thanks do not end what a talk is about. */
  readonly before: Understood | undefined;
  /** That one, if the question says that it goes on. */
  readonly goesOn: Understood | undefined;
  /** Whether it is about just that. */
  readonly isSame: boolean;
}

/** 那明年呢 goes on with the last question. */
const GOES_ON =
  /^那|呢$|^(再|往)*([前后上下早晚过隔]面?[的那]?一|第二|次)个?[年月天日]|^还[有能会要该]|^怎么.{1,2}$|^[能会].{1,2}[吗么]$|^(具体|大概)?[是在]?(哪个月|哪几个月|几月|哪[一几]?天|几号|几点)/;

/** 冲我吗, 我老公属兔，冲不冲他 and 伴娘属鸡有没有忌讳 ask about the day that was chosen. */
export const CLASH =
  /^(?!.*(?:合|配|太岁|年|运|还是)).*(?:冲(?:我|[他她]|谁|什么|属)|属.*冲|属[鼠牛虎兔龙蛇马羊猴鸡狗猪])/;

export const PARTS_OF_LIFE: readonly Topic[] = ["事业", "财富", "感情", "学业"];

/** What one can go on with. After the hours, the colours or the date of a day 那2号呢 is for the same as that day. */
function spokenOfLast({ topic, matter }: About, last: Understood | undefined): Understood | undefined {
  const before = last && CLOSED.includes(last.topic) ? last.before : last;
  const choice = before?.choice;
  const isBack = topic === "择日" && (before?.topic !== topic || before.matter === "日期");
  return isBack && choice && (!matter || matter === choice.matter) ? choice : before;
}

/** What a text says, heard after what was asked last. */
export function listen(
  whole: string,
  plain: string,
  last: Understood | undefined,
  now: number,
  firstYear: number,
): Said {
  const written = withoutTurn(whole);
  const text = withoutTurn(plain);
  const { topics, course } = hear(written, last?.course);
  const { topic, matter } = likeliest(topics);
  const before = spokenOfLast({ topic, matter }, last);
  const isSame = before !== undefined && before.topic === topic && before.matter === matter;
  const goesOn = isSame || isCorrection(plain) || GOES_ON.test(text) ? before : undefined;
  const { time, orTime, kept } = timeMeant(text, { topic, matter }, before, now, firstYear);
  const spokenOf = whoseIn(text);
  const isPronoun = spokenOf === "他" || spokenOf === "她";
  const isOnlyWho = namesOnlyWho(text);
  return {
    ...{ written, text, course, last, before, goesOn, isSame, isOnlyWho, topic, matter, time, orTime, kept },
    alarm: isOnlyWho ? NO_ALARM : alarmIn(whole, last?.course),
    named: isPronoun ? undefined : spokenOf,
    pronoun: isPronoun ? spokenOf : undefined,
    isSelf: ((!spokenOf || isPronoun) && speaksOfSelf(text)) || (!spokenOf && goesOn?.isSelf === true),
  };
}
