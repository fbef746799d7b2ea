import { fromDayNumber } from "#engines/civilCalendar/index.ts";
import { SolarDay } from "#engines/kairal/index.ts";
import { type AskedTime, comingDays, DAYS_AHEAD, dayAt, daysIn, yearAt } from "../../readings/moments.ts";
import { FEASTS } from "./feasts.ts";
import { aroundFeast, partOfYear } from "./stretches.ts";
import { LUNAR_DAY, lunarNumberOf, type Times, timeIn } from "./timeIn.ts";

const DAY = new RegExp(`初[一二三四五六七八九十]|(?<![第月点\\d一二三四五六七八九十])${LUNAR_DAY}`);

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

/** The month of the lunar calendar in which a day lies. */
function lunarMonthAround(day: number): AskedTime {
  const month = SolarDay.fromDayNumber(day).getLunarDay().getLunarMonth();
  const from = month.getFirstDayNumber();
  return { unit: "days", from, to: from + month.getDayCount() - 1 };
}

/** In the weeks before a new year 初八 mostly means the one that follows it. */
const DAYS_BEFORE = 45;
function isNewYearNear(day: number): boolean {
  const next = aroundFeast("春节", "", undefined, day);
  return next?.unit === "days" && next.from > day && next.from - day <= DAYS_BEFORE;
}

/** 初八 among such days, else the next one; if it begins a year, then not that of the last month. */
function lunarDay(
  question: string,
  among: AskedTime | undefined,
  today: number,
  isOpening: boolean,
): number | undefined {
  const [name] = DAY.exec(question) ?? [];
  if (!name) return undefined;
  const isSoon = isOpening || (!among && isNewYearNear(today));
  const isOfNewYear = among?.unit === "year" || (isSoon && /初|十五/.test(name));
  const ahead = [0, DAYS_AHEAD].flatMap((later) => daysIn(undefined, today + later));
  return [...(among ? daysIn(among, today) : []), ...ahead].find((each) => {
    const day = SolarDay.fromDayNumber(each).getLunarDay();
    const isMeant = each >= today && day.getDay() === lunarNumberOf(name);
    return isMeant && !(isOfNewYear && day.getLunarMonth().getMonth() === 12);
  });
}

/** The day of 初十是几号, and of 初四有个相亲. */
export function dateIn(question: string, now: number): Times | undefined {
  const day = /(?<!月)初[一二三四五六七八九十]|^(那|请问)*十五/.test(question)
    ? lunarDay(question, undefined, dayAt(now), false)
    : undefined;
  return day === undefined ? undefined : { time: { unit: "day", day } };
}

/** The feast on a day, if there is one. */
function feastOn(day: number): string | undefined {
  const [year] = fromDayNumber(day);
  return Object.keys(FEASTS).find((name) => FEASTS[name]?.(year) === day);
}

/** 那明年呢 after 春节 asks for that of the next year. */
function sameFeast(named: AskedTime | undefined, last: AskedTime | undefined): AskedTime | undefined {
  if (named?.unit !== "year" || last?.unit !== "day" || named.year <= fromDayNumber(last.day)[0]) return undefined;
  const day = FEASTS[feastOn(last.day) ?? ""]?.(named.year);
  return day === undefined ? undefined : { unit: "day", day };
}

/** Where a day is chosen, 下周, 下半年 and 初八 are times too. 那初八呢 means one of the days spoken of last. */
function timeNamed(
  question: string,
  now: number,
  firstYear: number,
  last: AskedTime | undefined,
  isOpening: boolean,
): AskedTime | undefined {
  if (AFTER_NEW_YEAR.test(question)) return afterNewYear(now);
  const today = dayAt(now);
  const named =
    timeIn(question.replace(LATELY, ""), now, firstYear, last) ??
    (LATELY.test(question) ? comingDays(today) : undefined);
  if (named?.unit === "day") return named;
  const feast = question.endsWith("呢") ? sameFeast(named, last) : undefined;
  if (feast) return feast;
  const isShort = named?.unit === "days" || named?.unit === "month";
  const ofYear = named?.unit === "year" ? named.year : undefined;
  const time = (isShort ? undefined : partOfYear(question, ofYear, today)) ?? named;
  const lately = last?.unit === "day" && !isNewYearNear(last.day) ? lunarMonthAround(last.day) : last;
  const day = lunarDay(question, [time, lately].find(isSeveral), today, isOpening);
  return day === undefined ? time : { unit: "day", day };
}

/** 三月还是四月结婚 looks through both. */
function bothMonths(one: AskedTime | undefined, other: AskedTime | undefined, today: number): AskedTime | undefined {
  if (one?.unit !== "month" || other?.unit !== "month") return undefined;
  const [first, second] = [one, other].map((month) => daysIn(month, today));
  const [from = 0, end = 0, next, to = 0] = [first?.[0], first?.at(-1), second?.[0], second?.at(-1)];
  return next === end + 1 ? { unit: "days", from, to } : undefined;
}

const DATE = /\d{1,2}[号日]/g;
/** 6号7号8号都行 */
const IN_A_ROW = /(?<![月\d])\d{1,2}[号日](?:(?:[和跟、]|或者?)?\d{1,2}[号日])+(?!.*(?:还是|哪个))/;

/** The days from the first to the last of several. */
function daysInRow(question: string, read: (part: string) => AskedTime | undefined): AskedTime | undefined {
  const dates = IN_A_ROW.exec(question)?.[0].match(DATE) ?? [];
  const [first, last] = [dates[0], dates.at(-1)].map((date) => (date ? read(date) : undefined));
  const isRow = first?.unit === "day" && last?.unit === "day" && first.day < last.day;
  return isRow ? { unit: "days", from: first.day, to: last.day } : undefined;
}

const WHICH_DAY = /(?<!随便|不管)哪[一几]?[天日]|几号|什么日子|换一?个?[天日]|(?:别的|其他)日子(?![要不得]|都[不要])/;
/** Not 这周末, which is one weekend. */
const WEEKENDS = /(?<![这本下上]个?)周末|周六.?周[日天]|双休|(?:周|星期|礼拜)[六日天]的/;
/** 15号不行就18号 asks about the second one. */
const RULED_OUT =
  /^.*(?:不行|没空|有事|堵车|来不及|太[早晚远赶])(?=.*(?:[\d一二三四五六七八九十][号日]|周|星期|礼拜|[明后]天))/;

/** 国庆哪天 means one of its days off. */
function holidaysIn(question: string, time: AskedTime | undefined, today: number): AskedTime | undefined {
  const feast = time?.unit === "day" ? feastOn(time.day) : undefined;
  if (time?.unit !== "day" || !feast || !question.includes(feast)) return undefined;
  return aroundFeast(feast, "", fromDayNumber(time.day)[0], today);
}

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

/**
 * The time for which a day is chosen, for a matter. 哪天 asks for one of two days, of those spoken of last, or of the next
 * thirty.
 */
export function timesToChoose(
  question: string,
  now: number,
  firstYear: number,
  last?: AskedTime,
  matter?: string,
): Times {
  const isOpening = OF_NEW_YEAR.test(question) || matter === "开业";
  const read = (part: string, near = last) => timeNamed(part.replace(RULED_OUT, ""), now, firstYear, near, isOpening);
  const [first = "", second = ""] = question.split(/和|还是|跟|或者?/);
  const one = second ? read(first) : undefined;
  const other = second ? read(second, one) : undefined;
  if (one?.unit === "day" && other?.unit === "day") return { time: one, orTime: other };
  const today = dayAt(now);
  const time = bothMonths(one, other, today) ?? daysInRow(question, read) ?? read(question);
  const isWeekend = WEEKENDS.test(question);
  if (!WHICH_DAY.test(question) && !(isWeekend && (last || isSeveral(time)))) return { time };
  const among = isSeveral(time) ? time : (holidaysIn(question, time, today) ?? daysNear(last, today));
  return { time: isWeekend ? weekendsOf(among, today) : among };
}
