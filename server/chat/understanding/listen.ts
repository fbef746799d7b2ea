import type { AskedTime } from "../../readings/moments.ts";
import { comingDays, dayAt, yearAt } from "../../readings/moments.ts";
import type { Topic } from "../../readings/topics.ts";
import { type Alarm, alarmIn } from "./danger.ts";
import { isOpen, OPEN, speaksOfDays } from "./isOpen.ts";
import { OF_LUNAR_YEAR, type Times, timeIn, timesIn } from "./timeIn.ts";
import { dateIn, timesToChoose } from "./timesToChoose.ts";
import { matterIn, PARTS_OF_LIFE, topicIn } from "./topicIn.ts";
import type { Understood } from "./Understood.ts";
import { namesOnlyWho, speaksOfSelf, WITH_SOMEBODY, whoseIn } from "./whoseIn.ts";
import { beginsAnew, isCorrection, withoutTurn } from "./withoutTurn.ts";

/** What a question names by itself, and what it may go on with. */
export interface Said {
  /** Without greeting, turn and punctuation: by this it was learnt what questions are about. */
  readonly written: string;
  /** The same in plain words, in which patterns look for times and people. */
  readonly text: string;
  readonly alarm: Alarm;
  readonly topic: Topic | undefined;
  readonly time: AskedTime | undefined;
  readonly orTime: AskedTime | undefined;
  /** Whose luck it is about: 老公, or 他 who was named before. */
  readonly named: string | undefined;
  readonly pronoun: string | undefined;
  readonly isSelf: boolean;
  /** 那我老公呢 and 我问的是我自己 say nothing else. */
  readonly isOnlyWho: boolean;
  /** 严重吗 and 要不要走 hardly say what about. */
  readonly isBrief: boolean;
  readonly last: Understood | undefined;
  /** The last one that one can go on with: thanks do not end what a talk is about. */
  readonly before: Understood | undefined;
  /** That one, if the question says that it goes on. */
  readonly goesOn: Understood | undefined;
  /** Whether it asks for more of just that: 怎么化解 */
  readonly isMore: boolean;
}

/** Nobody goes on with these, but with what was spoken of before them. */
export const CLOSED: readonly Topic[] = ["危急", "急救", "题外", "自己", "问候", "不懂"];

/** 那明年呢 goes on with the last question. */
export const GOES_ON =
  /^那|呢$|^(再|往)*([前后上下早晚过隔]面?[的那]?一|第二|次)个?[年月天日]|^还[有能会要该]|^怎么.{1,2}$|^[能会].{1,2}[吗么]$|^(具体|大概)?[是在]?(哪个月|哪几个月|几月|哪[一几]?天|几号|几点)/;
const BRIEF = /^(?=.*(吗|么|怎|多久|哪里|谁|(.)[不是]\2)).{2,5}$/;

/** 冲我吗, 我老公属兔，冲不冲他 and 伴娘属鸡有没有忌讳 ask about the day that was chosen. */
export const CLASH =
  /^(?!.*(?:合|配|太岁|年|运|还是)).*(?:冲(?:我|[他她]|谁|什么|属)|属.*冲|属[鼠牛虎兔龙蛇马羊猴鸡狗猪])/;

/** 行吗, 可以不 */
const IS_FINE = /^那?[就这样]*(行|可以|合适|好|成)(吗|么|不)$/;
/** For its hours, the date of a feast, or years. */
const ASKS_ELSE =
  /几点|时辰|吉时|是.{0,2}(?:哪一?天|几号|几月|星期几|周几)|大运|[几哪]年|[^月体概在定选那就]几号$|几月几号/;

/** 晚上行吗 after the hours of a day */
const HOUR =
  /^那?(?:[早晚]上|[上中下]午|傍晚|凌晨|[子丑寅卯辰巳午未申酉戌亥]时|[\d一二两三四五六七八九十]+点).{0,4}[呢吗]$/;

const SETS_DAY =
  /(?:说|想|规定|只[有能]|约|定|安排|让|建议|给).*(?:[\d一二三四五六七八九十][号日]|初[一二三四五六七八九十]|[下这本]周|周[一二三四五六日天末]|星期|礼拜|[明后]天)/;
/** 哪天适合种树 is for something else, 学校规定1号到3号 is not. */
const ASKS_FOR = /[哪几吗]|适合|[好行能]不/;

/** 老板想1月22号 and 师傅只有下周有空 are clearly about nothing else than the day that is chosen. */
const setsDay = (written: string, found: Topic | undefined): boolean =>
  found !== "时辰" &&
  SETS_DAY.test(written) &&
  (found === "择日" ? !matterIn(written, found) && !ASKS_FOR.test(written) : topicIn(written, true) === undefined);

/** 过几天再来问, 我有了，六周 and 他初三了 choose no day. */
const ELSEWHERE: readonly Topic[] = ["问候", "健康", "学业"];

/** 行吗, 要周末的 and 老板想1月22号 go on with the choice of a day. */
const isOfChoice = (text: string, found: Topic | undefined): boolean =>
  CLASH.test(text) ||
  IS_FINE.test(text) ||
  setsDay(text, found) ||
  (speaksOfDays(text) && !ASKS_ELSE.test(text) && !(found && ELSEWHERE.includes(found)));

/** After a loss of money this asks for no lover. */
const GET_BACK = /[追要讨拿找]得?回来?/;

/** Of whoever owes money or stole an idea 他不承认 tells, and of no lover; after a fraud so does 他拉黑我了. */
const isOfSame = (text: string, found: Topic | undefined, { topic, matter = "" }: Understood): boolean =>
  found === "感情" &&
  WITH_SOMEBODY.includes(matter) &&
  (topic === "财富" ? /^[他她][^属]{2,5}$/ : /^[他她][^我属]{2,4}$/).test(text);

/** 怎么化解, 什么时候能好起来, 是什么样的人, 要周末的, 那我妈属蛇呢 and 还能追回来吗 ask about what was just spoken of. */
const isOfLast = (text: string, found: Topic | undefined, last: Understood): boolean =>
  isOfSame(text, found, last) ||
  (last.topic === "择日" && isOfChoice(text, found)) ||
  (last.topic === "感情" && last.matter === "生肖" && /属[^于什哪]/.test(text)) ||
  (last.topic === "财富" && GET_BACK.test(text) && !/[他她]/.test(text) && isOpen(text.replace(GET_BACK, ""))) ||
  (found === "运势" && /化解|好起来|[会能]好|[熬挺撑扛]得?过/.test(text)) ||
  (found === "性格" && last.topic === "感情" && /^那?是?什么样/.test(text)) ||
  (last.topic === "时辰" && HOUR.test(text));

/** 什么时候合适 says nothing but when. */
const asksOnlyWhen = (text: string, now: number, firstYear: number): boolean =>
  isOpen(text) && !/[我你]/.test(text) && (/呢$/.test(text) || timeIn(text, now, firstYear) !== undefined);

/** The time that is asked about; not that of 今天和老婆吵架了, which tells what has happened. */
function thatIsAsked(time: AskedTime | undefined, text: string, topic: Topic | undefined, now: number) {
  const isPast = time?.unit === "day" && time.day < dayAt(now) + Number(text.includes("了"));
  const isEvent = isPast && (topic ? PARTS_OF_LIFE.includes(topic) : !OPEN.test(text) && !GOES_ON.test(text));
  return isEvent ? undefined : time;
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
const withoutBirth = (text: string, topic: Topic | undefined): string =>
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

/** Once a day was chosen, 几点 asks for its hours, and so does 后天几点好 after anything. */
const ASKS_HOUR = /几点(?!.*(?:出生|生的))|[什哪]么?个?时辰/;

function topicOf(written: string, text: string, isUnclear: boolean, before: Understood | undefined, asksWhen: boolean) {
  if ((before?.topic === "择日" || asksWhen) && ASKS_HOUR.test(text)) return "时辰";
  const found = asksWhen ? undefined : topicIn(written, isUnclear, before?.topic);
  // 那明年呢 names nothing.
  return found === "运势" && isOpen(text) ? undefined : found;
}

/** What one can go on with. After the hours or the date of a day 那2号呢 is for the same as that day. */
function spokenOfLast(text: string, last: Understood | undefined): Understood | undefined {
  const before = last && CLOSED.includes(last.topic) ? last.before : last;
  if (!(speaksOfDays(text) || SETS_DAY.test(text)) || HOUR.test(text)) return before;
  return (before?.matter === "日期" && before.choice) || (before?.topic === "时辰" && before.before) || before;
}

type Asking = Pick<Said, "written" | "text" | "topic" | "before" | "goesOn" | "isMore">;

/** Whether a day is chosen, or 初八 stands alone; but 初三 after school is a class, and 最近怎么样 is about luck. */
function isOfDay({ text, topic, before }: Asking): boolean {
  if (topic) return topic === "择日" || topic === "时辰";
  return (
    (before?.topic === "择日" && !OPEN.test(text) && !/顺|好[一些点起过]/.test(text)) ||
    (OF_LUNAR_YEAR.test(text) && !(before?.topic === "学业" && /初[一二三]/.test(text)))
  );
}

function timesAsked(asking: Asking, now: number, firstYear: number): Times {
  const { written, text, topic, before, isMore } = asking;
  // 三月呢 and 大概几月份 say nothing but when.
  const goesOn = asking.goesOn ?? (isOpen(text) && !/[我你]/.test(text) ? before : undefined);
  const matter = topic === "择日" ? matterIn(written, topic) : undefined;
  const isDate = matter === "日期" && !isMore;
  if (isDate || !isOfDay(asking))
    return (isDate ? dateIn(text, now) : undefined) ?? timesIn(text, now, firstYear, goesOn?.time);
  // 初八不行吗 and 初八几点好 after a day to move mean one for the same.
  const isForSame =
    isMore ||
    (before?.topic === "择日" &&
      (topic === "时辰" || (topic === "择日" && (!matter || !before.matter || matter === before.matter))));
  // Whoever asked for the luck of a year wants no day to move in all of it.
  const isOfYear = topic !== undefined && goesOn?.topic !== "择日" && goesOn?.time?.unit === "year";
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
  const isBrief = last !== undefined && BRIEF.test(text);
  const before = spokenOfLast(written, last);
  const isUnclear = isBrief || isOpen(text);
  const found = topicOf(written, text, isUnclear, before, last !== undefined && asksOnlyWhen(text, now, firstYear));
  const isMore = before !== undefined && isOfLast(written, found, before);
  const isContinued = isMore || isCorrection(plain) || (GOES_ON.test(text) && !beginsAnew(plain));
  const goesOn = isContinued ? before : undefined;
  const topic = isMore ? before.topic : found;
  const asked = withoutStory(withoutBirth(text, found), now);
  const { time, orTime } = timesAsked({ written, text: asked, topic, before, goesOn, isMore }, now, firstYear);
  const spokenOf = whoseIn(text);
  const isPronoun = spokenOf === "他" || spokenOf === "她";
  return {
    ...{ written, text, last, before, goesOn, isMore, isBrief },
    alarm: alarmIn(whole),
    isOnlyWho: namesOnlyWho(text),
    topic,
    time: thatIsAsked(time, text, found, now),
    orTime,
    named: isPronoun ? undefined : spokenOf,
    pronoun: isPronoun ? spokenOf : undefined,
    isSelf: ((!spokenOf || isPronoun) && speaksOfSelf(text)) || (!spokenOf && goesOn?.isSelf === true),
  };
}
