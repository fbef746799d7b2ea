import { SolarDay } from "#engines/kairal/index.ts";
import { type AskedTime, DAYS_AHEAD, dayAt, daysIn, yearAt } from "../../readings/moments.ts";
import { FEASTS } from "./feasts.ts";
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

const isSeveral = (time: AskedTime | undefined) =>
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

/** Where a day is chosen, 下周, 正月 and 初八 are times too. 那初八呢 means one of the days spoken of last. */
function timeNamed(question: string, now: number, firstYear: number, last?: AskedTime): AskedTime | undefined {
  if (AFTER_NEW_YEAR.test(question)) return afterNewYear(now);
  const today = dayAt(now);
  const time = timeIn(question, now, firstYear) ?? (NEXT_WEEK.test(question) ? week(today, true) : undefined);
  if (time?.unit === "day") return time;
  const [, number, name = number] = LUNAR_MONTH.exec(question) ?? [];
  if (name) return lunarMonth(name, time?.unit === "year" ? time.year : undefined, now);
  const day = lunarDay(question, [time, last].find(isSeveral), today);
  return day === undefined ? time : { unit: "day", day };
}

const WHICH_DAY = /(?<!随便|不管)哪[一几]?[天日]|几号|什么日子/;
/** The time for which a day is chosen. 哪天 asks for one of two days, of those spoken of last, or of the next thirty. */
export function timesToChoose(question: string, now: number, firstYear: number, last?: AskedTime): Times {
  const [one, other] = question.split(/和|还是|跟/).map((part) => timeNamed(part, now, firstYear));
  if (one?.unit === "day" && other?.unit === "day") return { time: one, orTime: other };
  const time = timeNamed(question, now, firstYear, last);
  if (!WHICH_DAY.test(question)) return { time };
  const today = dayAt(now);
  return { time: [time, last].find(isSeveral) ?? { unit: "days", from: today, to: today + DAYS_AHEAD - 1 } };
}
