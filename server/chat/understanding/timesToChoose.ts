import { fromDayNumber } from "#engines/civilCalendar/index.ts";
import { SolarDay } from "#engines/kairal/index.ts";
import { type AskedTime, comingDays, DAYS_AHEAD, dayAt, daysIn, yearAt } from "../../readings/moments.ts";
import { FEASTS } from "./feasts.ts";
import { stretchIn } from "./stretchIn.ts";
import { lunarMonth, type Times, timeIn, week } from "./timeIn.ts";

const NEXT_WEEK = /下个?(周|星期|礼拜)/;
const LUNAR_DAY = /初[一二三四五六七八九十]|(?<!二)十五(?![号日岁年天点])/;

/** 正月, 农历九月 */
const LUNAR_MONTH = /(?:[农阴]历的?([一二三四五六七八九十]+)|([正冬腊]))月/;
/** 初八开工 and 年初二 are in the first month. */
const OF_NEW_YEAR = /年初|开[工市张业门]|复工|拜年|回娘家/;

/** 初几开工好, but not 今天初几 */
const AFTER_NEW_YEAR = /(?<![今明后昨]天.{0,3})初几|新年.*开[工市张业]/;
/** Until the feast of lanterns. */
const NEW_YEARS_DAYS = 15;

function afterNewYear(now: number): AskedTime {
  const today = dayAt(now);
  const newYears = [0, 1].map((later) => FEASTS.春节?.(yearAt(now) + later) ?? today);
  const first = newYears.find((day) => today < day + NEW_YEARS_DAYS) ?? today;
  return { unit: "days", from: Math.max(first, today), to: first + NEW_YEARS_DAYS - 1 };
}

/** Whoever chooses a day means the next ones, and not the year that runs. */
const LATELY = /最近|近[来期]|眼下|目前/;

type Several = Extract<AskedTime, { unit: "days" | "month" | "months" | "year" }>;
const isSeveral = (time: AskedTime | undefined): time is Several =>
  time !== undefined && ["days", "month", "months", "year"].includes(time.unit);

/** 初八 among such days, or the next one. That of a whole year is in its first month, not in the last of the year before. */
function lunarDay(question: string, among: AskedTime | undefined, today: number): number | undefined {
  const [name] = LUNAR_DAY.exec(question) ?? [];
  if (!name) return undefined;
  const isOfNewYear = among?.unit === "year" || OF_NEW_YEAR.test(question);
  const days = among ? daysIn(among, today) : [0, DAYS_AHEAD].flatMap((later) => daysIn(undefined, today + later));
  return days.find((each) => {
    const day = SolarDay.fromDayNumber(each).getLunarDay();
    return day.getName() === name && !(isOfNewYear && day.getLunarMonth().getMonth() === 12);
  });
}

/** The day of 初十是几号. */
export function dateIn(question: string, now: number): Times | undefined {
  const day = /^(那|请问)*(?:初|十五)/.test(question) ? lunarDay(question, undefined, dayAt(now)) : undefined;
  return day === undefined ? undefined : { time: { unit: "day", day } };
}

/** Where a day is chosen, 下周, 正月 and 初八 are times too. 那初八呢 means one of the days spoken of last. */
function timeNamed(question: string, now: number, firstYear: number, last?: AskedTime): AskedTime | undefined {
  if (AFTER_NEW_YEAR.test(question)) return afterNewYear(now);
  const today = dayAt(now);
  const time =
    timeIn(question.replace(LATELY, ""), now, firstYear, last) ??
    (LATELY.test(question) ? comingDays(today) : undefined) ??
    (NEXT_WEEK.test(question) ? week(today, true) : undefined);
  if (time?.unit === "day") return time;
  const [, number, name = number] = LUNAR_MONTH.exec(question) ?? [];
  if (name) return lunarMonth(name, time?.unit === "year" ? time.year : undefined, now);
  const day = lunarDay(question, isSeveral(time) ? time : last && daysNear(last, today), today);
  return day === undefined ? time : { unit: "day", day };
}

const WHICH_DAY = /(?<!随便|不管)哪[一几]?[天日]|几号|什么日子|换一?个?[天日]|(?:别的|其他)日子/;
/** 20号以后, 15号之前 */
const FROM_OR_TO = /[\d一二三四五六七八九十][号日](?:[以之]?([前后]))/;
/** Not 这周末, which is one weekend. */
const WEEKENDS = /(?<![这本下上]个?)周末|周六.?周[日天]|双休|(?:周|星期|礼拜)[六日天]的/;
/** 15号不行就18号 asks about the second one. */
const RULED_OUT =
  /^.*(?:不行|没空|有事|堵车|来不及|太[早晚远赶])(?=.*(?:[\d一二三四五六七八九十][号日]|周|星期|礼拜|[明后]天))/;

/** 那哪天好 after one day asks for others near it: in the next thirty, or in its month. */
function daysNear(last: AskedTime | undefined, today: number): AskedTime {
  if (isSeveral(last)) return last;
  if (last?.unit !== "day" || last.day < today + DAYS_AHEAD) return comingDays(today);
  const [year, month] = fromDayNumber(last.day);
  return { unit: "month", year, month };
}

/** Only the weekends of a time. */
function weekendsOf(time: AskedTime, today: number): AskedTime {
  const days = daysIn(time, today);
  return { unit: "days", from: days[0] ?? today, to: days.at(-1) ?? today, isWeekend: true };
}

function fromOrTo(time: AskedTime | undefined, question: string, today: number): AskedTime | undefined {
  const [, side] = FROM_OR_TO.exec(question) ?? [];
  if (!side || time?.unit !== "day") return time;
  return {
    unit: "days",
    ...(side === "前" ? { from: today, to: time.day } : { from: time.day, to: time.day + DAYS_AHEAD }),
  };
}

type Day = Extract<AskedTime, { unit: "day" }>;

/** 2月5号 and 8号, which is in the same month. */
function daysBeside(
  [first = "", second]: readonly string[],
  read: (part: string, near?: AskedTime) => AskedTime | undefined,
): readonly Day[] {
  const one = second ? read(first) : undefined;
  const other = second && one ? read(second, one) : undefined;
  return one?.unit === "day" && other?.unit === "day" ? [one, other] : [];
}

/**
 * The time for which a day is chosen. 哪天 asks for one of two days, of those spoken of last, or of the next thirty.
 * `written` has 年后 as it was written.
 */
export function timesToChoose(
  written: string,
  question: string,
  now: number,
  firstYear: number,
  last?: AskedTime,
): Times {
  const read = (part: string, near = last) => timeNamed(part.replace(RULED_OUT, ""), now, firstYear, near);
  const [one, other] = daysBeside(question.split(/和|还是|跟/), read);
  if (one && other) return { time: one, orTime: other };
  const [from, to] = daysBeside(question.split(/[到至]/), read);
  const today = dayAt(now);
  const named =
    from && to && from.day < to.day
      ? ({ unit: "days", from: from.day, to: to.day } as const)
      : fromOrTo(read(question), question, today);
  const isWeekend = WEEKENDS.test(question);
  const isWhich = WHICH_DAY.test(question);
  const time = named?.unit === "day" && !isWeekend && !isWhich ? named : (stretchIn(written, named, now) ?? named);
  const isOfMore = isWhich || (isWeekend && (last || isSeveral(time)));
  if (!isOfMore) return { time };
  const among = isSeveral(time) ? time : daysNear(last, today);
  return { time: isWeekend ? weekendsOf(among, today) : among };
}
