import { SolarDay } from "#engines/kairal/index.ts";
import { type AskedTime, DAYS_AHEAD, dayAt, daysIn, yearAt } from "../../readings/moments.ts";
import { FEASTS } from "./feasts.ts";
import { type Times, timeIn, week } from "./timeIn.ts";

const NEXT_WEEK = /下个?(周|星期|礼拜)/;
const LUNAR_DAY = /初[一二三四五六七八九十]|(?<!二)十五(?![号日岁年天点])/;

/** 初几开工好 */
const AFTER_NEW_YEAR = /初几|新年.*开[工市张业]/;
/** Until the feast of lanterns. */
const NEW_YEARS_DAYS = 15;

function afterNewYear(now: number): AskedTime {
  const today = dayAt(now);
  const newYears = [0, 1].map((later) => FEASTS.春节?.(yearAt(now) + later) ?? today);
  const first = newYears.find((day) => today < day + NEW_YEARS_DAYS) ?? today;
  return { unit: "days", from: Math.max(first, today), to: first + NEW_YEARS_DAYS - 1 };
}

/** Where a day is chosen, 下周 and 初八 are times too. */
function timeNamed(question: string, now: number, firstYear: number): AskedTime | undefined {
  if (AFTER_NEW_YEAR.test(question)) return afterNewYear(now);
  const today = dayAt(now);
  const time = timeIn(question, now, firstYear) ?? (NEXT_WEEK.test(question) ? week(today, true) : undefined);
  const [lunar] = LUNAR_DAY.exec(question) ?? [];
  if (!lunar || time?.unit === "day") return time;
  const day = daysIn(time, today).find((each) => SolarDay.fromDayNumber(each).getLunarDay().getName() === lunar);
  return day === undefined ? time : { unit: "day", day };
}

const WHICH_DAY = /(?<!随便|不管)哪[一几]?[天日]|几号|什么日子/;
const isSeveral = (time: AskedTime | undefined) =>
  time !== undefined && ["days", "month", "months", "year"].includes(time.unit);

/** The time for which a day is chosen. 哪天 asks for one of two days, of those spoken of last, or of the next thirty. */
export function timesToChoose(question: string, now: number, firstYear: number, last?: AskedTime): Times {
  const [one, other] = question.split(/和|还是|跟/).map((part) => timeNamed(part, now, firstYear));
  if (one?.unit === "day" && other?.unit === "day") return { time: one, orTime: other };
  const time = timeNamed(question, now, firstYear);
  if (!WHICH_DAY.test(question)) return { time };
  const today = dayAt(now);
  return { time: [time, last].find(isSeveral) ?? { unit: "days", from: today, to: today + DAYS_AHEAD - 1 } };
}
