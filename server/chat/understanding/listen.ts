import type { AskedTime } from "../../readings/moments.ts";
import { comingDays, dayAt, yearAt } from "../../readings/moments.ts";
import type { About } from "../../readings/Talk.ts";
import type { Topic } from "../../readings/topics.ts";
import { type Alarm, alarmIn, NO_ALARM } from "./danger.ts";
import { isOpen } from "./isOpen.ts";
import { type Course, hear, likeliest } from "./likelyTopics.ts";
import { CLOSED } from "./signs.ts";
import { type Times, timesIn } from "./timeIn.ts";
import { dateIn, timesToChoose } from "./timesToChoose.ts";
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

/** The time that is asked about; not that of 今天和老婆吵架了, which tells what has happened. */
function thatIsAsked(time: AskedTime | undefined, text: string, topic: Topic, now: number) {
  const isPast = time?.unit === "day" && time.day < dayAt(now) + Number(text.includes("了"));
  return isPast && PARTS_OF_LIFE.includes(topic) ? undefined : time;
}

/** Years and months that are over, and perhaps the one that runs. */
const OVER =
  /(?<![年月][和跟与比到至])(?:(?:大前|前|去)年(?:[底初]|[正冬腊]月)?|上个?月|20\d\d年)(?![和跟与比到至][今明后去前大\d]|[以之])/;
/** 去年分的手还能复合吗 asks about what comes, 去年为什么那么背 does not. */
const WHAT_COMES =
  /还[能会有]|什么时候.{0,3}[能会有再才]|以后|现在|今年|明年|[要该]不[要该]|怎么办|(?<!什么.*)[能会](?![这那]么).*[吗不么呢]$/;
const WHAT_HAPPENED = /(?=.*[了刚被过没]|.*[结离分辞]的)(?!.*(什么|怎|如何|运|是不是|对不对|好不好|好吗|顺))/;

const NUMBER = "[\\d一二两三四五六七八九十廿]+";
const DATE = `(?:${NUMBER}|[正冬腊])月份?的?(?:初?${NUMBER}[日号]?)?`;
/** Not 发生 and 女生. */
const BORN = "(?<![发产学医先男女考花人])生";
/** 1990年4月5日早上八点 男, 我1995年的, 我是农历三月初八生的, 我生日是5月3号; but not 5月3号生孩子. */
const BIRTH = new RegExp(
  [
    `(?:19\\d|20[01])\\d[年/-](?:[农阴]历)?${NUMBER}[月/-]初?${NUMBER}[日号]?`,
    "(?:19\\d|20[01])\\d年的(?![运财事感桃学时那工婚健流大])",
    `(?:生日是?|生于)${DATE}`,
    `${DATE}.{0,8}?(?:出生(?!好|行|吉|合适|怎么|的[孩宝人])|${BORN}的(?![孩宝人])|${BORN}日?(?=.{0,4}[今明后]年))`,
  ].join("|"),
  "g",
);

/** Whoever tells when they were born asks about another time, if not about 那天. */
const withoutBirth = (text: string, topic: Topic): string =>
  topic === "择日" || /[那当]天/.test(text) ? text : text.replace(BIRTH, "");

const ASKS = "[吗呢么哪几怎]|如何|有没|[好能会是要该行]不[好能会是要该行]";
const WHEN = "(?:[今明后][年天]|20\\d\\d年?)";
/** 三月, 15号, 下周五 */
const PARTS = [
  `(?<!${NUMBER})${NUMBER}月`,
  `(?<!月份?的?|${NUMBER})${NUMBER}[日号]`,
  "(?<!下个?)(?:下个?)?(?:周|星期|礼拜)[一二三四五六日天]?",
];
/** 今年没考上 before 明年能考上吗, or 三月辞职 before 五月能找到工作吗; but not 今年结婚好还是 before 明年. */
const toldBefore = (when: string): string =>
  `(?![和跟与或到至比]|还是)(?:(?!${ASKS}).){2,}(?<![和跟与或者到至比、]|还是.?)(?=${when}.*(?:${ASKS}|运))`;
const TOLD_FIRST = [
  // 你说2035年最好吧 before 那2030年呢
  new RegExp(`^.*${WHEN}(?:.*那(?=${WHEN})|${toldBefore(WHEN)})`),
  ...PARTS.map((when) => new RegExp(when + toldBefore(when))),
  // 今年老吵架 before 什么时候能好, but not 今年财运 before 什么时候好转
  new RegExp(`^.*${WHEN}(?:(?!${ASKS}).)*(?:[了没被老总]|一直)(?:(?!${ASKS}).)*(?=什么时候.*[能会])`),
];

const OTHERS = "孩子|儿子|女儿|娃|宝宝|老[公婆]|朋友|[男女]友|对象|[爸妈他她]|比我[大小]|[大小]我|带着|差";
/** 女儿8岁, 我今年33 and 我35岁什么时候结婚 tell how old somebody is; 35岁 alone asks about that year. */
const AGE = new RegExp(
  `(?<=(?:${OTHERS})[^我]{0,3})${NUMBER}岁|今年${NUMBER}岁?了?(?![\\d年月个])(?=.*(?:什么时候|哪一?年))|(?<![\\d一二两三四五六七八九十到至~—-])${NUMBER}岁(?![以之后到至~—的])(?=.*(?:[今明后]年|什么时候|哪一?年))`,
  "g",
);

/** A question without the time of what it tells first. */
function withoutStory(text: string, now: number): string {
  const asked = TOLD_FIRST.reduce((left, told) => left.replace(told, ""), text).replace(AGE, "");
  const [over = ""] = OVER.exec(asked) ?? [];
  const isOver = over !== "" && !(Number.parseInt(over, 10) >= yearAt(now));
  return isOver && (WHAT_COMES.test(asked) || WHAT_HAPPENED.test(asked)) ? asked.replace(over, "") : asked;
}

/** What one can go on with. After the hours, the colours or the date of a day 那2号呢 is for the same as that day. */
function spokenOfLast({ topic, matter }: About, last: Understood | undefined): Understood | undefined {
  const before = last && CLOSED.includes(last.topic) ? last.before : last;
  const choice = before?.choice;
  const isBack = topic === "择日" && (before?.topic !== topic || before.matter === "日期");
  return isBack && choice && (!matter || matter === choice.matter) ? choice : before;
}

type Asking = Pick<Said, "text" | "topic" | "matter" | "before" | "isSame">;

function timesAsked(asking: Asking, now: number, firstYear: number): Times {
  const { text, topic, matter, before, isSame } = asking;
  // 三月呢 and 大概几月份 say nothing but when.
  const goesOn = GOES_ON.test(text) || (isOpen(text) && !/[我你]/.test(text)) ? before : undefined;
  const isDate = matter === "日期" && !isSame;
  if (isDate || (topic !== "择日" && topic !== "时辰"))
    return (isDate ? dateIn(text, now) : undefined) ?? timesIn(text, now, firstYear, goesOn?.time);
  // 初八不行吗 and 初八几点好 after a day to move mean one for the same.
  const isForSame =
    isSame ||
    (before?.topic === "择日" &&
      (topic === "时辰" || (topic === "择日" && (!matter || !before.matter || matter === before.matter))));
  // Whoever asked for the luck of a year wants no day to move in all of it.
  const isOfYear = goesOn?.topic !== "择日" && goesOn?.time?.unit === "year";
  const among = isForSame ? (before?.time ?? comingDays(dayAt(now))) : isOfYear ? undefined : goesOn?.time;
  return timesToChoose(text, now, firstYear, among, isForSame ? before?.matter : undefined);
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
  const asked = withoutStory(withoutBirth(text, topic), now);
  const { time, orTime } = timesAsked({ text: asked, topic, matter, before, isSame }, now, firstYear);
  const spokenOf = whoseIn(text);
  const isPronoun = spokenOf === "他" || spokenOf === "她";
  const isOnlyWho = namesOnlyWho(text);
  return {
    ...{ written, text, course, last, before, goesOn, isSame, isOnlyWho, topic, matter, orTime },
    alarm: isOnlyWho ? NO_ALARM : alarmIn(whole, last?.course),
    time: thatIsAsked(time, text, topic, now),
    named: isPronoun ? undefined : spokenOf,
    pronoun: isPronoun ? spokenOf : undefined,
    isSelf: ((!spokenOf || isPronoun) && speaksOfSelf(text)) || (!spokenOf && goesOn?.isSelf === true),
  };
}
