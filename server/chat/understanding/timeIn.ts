import { minuteAt, runningYear, timeOfMinute } from "#engines/bazi/index.ts";
import { fromDayNumber, toDayNumber } from "#engines/civilCalendar/index.ts";
import { LunarDay, LunarMonth, SixtyCycle } from "#engines/kairal/index.ts";
import { dayOf } from "#engines/localTime/index.ts";
import { modulo } from "#engines/modulo.ts";
import { type AskedTime, dayAt, daysIn, YEARS_AHEAD, yearAt } from "../../readings/moments.ts";
import { FEASTS } from "./feasts.ts";

/** Nobody asks about the years in which they were a child. */
const GROWN_UP = 18;
const OLD = 60;
const LIFE = 80;
const YEARS_SINCE = 14;

const NUMBER = "(\\d+|[一二两三四五六七八九十]+)";

/** 35, 三十五, 十二 */
function numberOf(text = ""): number {
  if (/^\d+$/.test(text)) return Number(text);
  const digit = (character: string) => "一二三四五六七八九".indexOf(character.replace("两", "二")) + 1;
  const [tens = "", ones = ""] = text.includes("十") ? text.split("十") : ["", text];
  return (text.includes("十") ? 10 * (tens ? digit(tens) : 1) : 0) + (ones ? digit(ones) : 0);
}

const steps: Readonly<Record<string, number>> = {
  大前: -3,
  前: -2,
  去: -1,
  昨: -1,
  今: 0,
  本: 0,
  明: 1,
  后: 2,
  大后: 3,
};
const stepsOf = (word = "") => steps[word] ?? 0;

/** The present day, and the year in which somebody counts as one year old. */
interface Present {
  readonly year: number;
  readonly month: number;
  readonly date: number;
  readonly day: number;
  /** The flowing year, which begins with 立春. */
  readonly running: number;
  readonly firstYear: number;
  /** What was spoken of last. */
  readonly last: AskedTime | undefined;
}

const day = (number: number): AskedTime => ({ unit: "day", day: number });
const year = (number: number): AskedTime => ({ unit: "year", year: number });
const years = (from: number, to: number): AskedTime => (from === to ? year(from) : { unit: "years", from, to });
/** 四十岁以后 means more than that one year. */
const since = (first: number): AskedTime => years(first, first + YEARS_SINCE);

/** A month of a year, which may lie before or after it. */
const month = (ofYear: number, number: number): AskedTime => ({
  unit: "month",
  year: ofYear + Math.floor((number - 1) / 12),
  month: modulo(number - 1, 12) + 1,
});

/** 再往后一年 goes on from the time that was spoken of last. */
function further({ last }: Present, unit: string, steps: 1 | -1): AskedTime | undefined {
  if (last?.unit !== unit) return undefined;
  if (last.unit === "day") return day(last.day + steps);
  if (last.unit === "month") return month(last.year, last.month + steps);
  return last.unit === "year" ? year(last.year + steps) : undefined;
}
const NEXT = "^那?(?:(?:再|往|接着)*[后下晚过隔等]面?[的那]?一|再往?[后下]面?|第二|次)个?";
const BEFORE = "^那?(?:再|往)*[前上早]面?[的那]?一个?";

/** Nothing when there is no such date. */
function date(ofYear: number, ofMonth: number, number: number): AskedTime | undefined {
  const asked = toDayNumber(ofYear, ofMonth, number);
  const [, month, date] = fromDayNumber(asked);
  return month === ofMonth && date === number ? day(asked) : undefined;
}

/** 21号 in the month that was spoken of last, else the next one. */
function dateAlone({ year, month, day: today, last }: Present, number: number): AskedTime | undefined {
  const near = last?.unit === "day" ? last.day : last?.unit === "days" ? last.from : today;
  const [ofYear, ofMonth] = last?.unit === "month" ? [last.year, last.month] : fromDayNumber(near);
  const next = month === 12 ? ([year + 1, 1] as const) : ([year, month + 1] as const);
  const dates = [[ofYear, ofMonth] as const, [year, month] as const, next].map((each) => date(...each, number));
  return dates.find((each) => isAhead(each, today));
}
const isAhead = (time: AskedTime | undefined, today: number) => time?.unit === "day" && time.day >= today;

const lunarMonthOf = (name: string): number => ({ 正: 1, 冬: 11, 腊: 12 })[name] ?? numberOf(name);

/** What is left of the next 正月, or of that in a year to come. */
export function lunarMonth(name: string, ofYear: number | undefined, now: number): AskedTime | undefined {
  const number = lunarMonthOf(name);
  if (number < 1 || number > 12) return undefined;
  const present = yearAt(now);
  const years = ofYear && ofYear > present ? [ofYear] : [present - 1, present, present + 1];
  const months = years.map((each) => LunarMonth.fromYm(each, number));
  const last = (month: LunarMonth) => month.getFirstDayNumber() + month.getDayCount() - 1;
  const next = months.find((month) => last(month) >= dayAt(now));
  return next && { unit: "days", from: Math.max(next.getFirstDayNumber(), dayAt(now)), to: last(next) };
}

/** The next such day of the lunar calendar. */
function lunarDate({ year, day: today }: Present, monthName: string, name: string): AskedTime | undefined {
  const ofMonth = lunarMonthOf(monthName);
  const number = numberOf(name.replace("初", "").replace("廿", "二十"));
  if (ofMonth < 1 || ofMonth > 12 || number < 1 || number > 30) return undefined;
  const days = [year - 1, year, year + 1].map((each) => {
    // A month may lack its last day, which then is the first of the next.
    const first = LunarDay.fromYmd(each, ofMonth, 1).getSolarDay().getDayNumber();
    return first + number - 1;
  });
  const next = days.find((each) => each >= today);
  return next === undefined ? undefined : day(next);
}

/** The next such day of the week, or that of the next week. 那周五呢 after 下周一 is in that week. */
function weekday({ day: today, last }: Present, name: string, isNextWeek: boolean): AskedTime {
  const wanted = "一二三四五六日".indexOf(name.replace("天", "日").replace("末", "六"));
  if (isNextWeek) return day(today + 7 + wanted - modulo(today, 7));
  const spokenOf = last?.unit === "day" ? last.day - modulo(last.day, 7) : last?.unit === "days" ? last.from : today;
  const from = Math.max(today, spokenOf);
  return day(from + modulo(wanted - from, 7));
}

/** What is left of this week, or the next one. */
export function week(today: number, isNext: boolean): AskedTime {
  const next = today + 7 - modulo(today, 7);
  return isNext ? { unit: "days", from: next, to: next + 6 } : { unit: "days", from: today, to: next - 1 };
}

const FEAST = Object.keys(FEASTS).join("|");

/** That of the year that is named, else the next. */
function feast({ year, day: today }: Present, word: string | undefined, name = ""): AskedTime | undefined {
  const dayIn = FEASTS[name];
  if (!dayIn) return undefined;
  if (word) return day(dayIn(Number(word) || year + stepsOf(word)));
  return day(dayIn(year) < today ? dayIn(year + 1) : dayIn(year));
}

const PILLARS = "([甲乙丙丁戊己庚辛壬癸][子丑寅卯辰巳午未申酉戌亥])";
/** So far back a pillar still means the year that has been. */
const LATELY = 10;

/** 丁未年 comes every sixty years. */
function yearNamed({ year: present }: Present, pillar = ""): AskedTime | undefined {
  const first = present - LATELY;
  const number = Array.from({ length: 60 }, (_, i) => first + i).find(
    (each) => SixtyCycle.fromIndex(each - 4).getName() === pillar,
  );
  return number === undefined ? undefined : year(number);
}

const pattern = (text: string, read: (present: Present, ...parts: string[]) => AskedTime | undefined) =>
  [new RegExp(text.replaceAll("N", NUMBER)), read] as const;

/** The longer wordings stand before those that they contain. */
const patterns = [
  pattern(`${NEXT}年(?!级)`, (present) => further(present, "year", 1) ?? year(present.year + 1)),
  pattern(`${BEFORE}年(?!级)`, (present) => further(present, "year", -1) ?? year(present.year - 1)),
  pattern(`${NEXT}月`, (present) => further(present, "month", 1)),
  pattern(`${BEFORE}月`, (present) => further(present, "month", -1)),
  pattern(`${NEXT}[天日](?!子)`, (present) => further(present, "day", 1)),
  pattern(`${BEFORE}[天日](?!子)`, (present) => further(present, "day", -1)),
  pattern("^那?最(?:[差难累苦背]|不好|不顺|倒霉)的?呢?$", ({ last }) =>
    last?.unit === "years" ? { ...last, isHard: true } : undefined,
  ),
  pattern("(\\d{4})[年./-](\\d{1,2})[月./-](\\d{1,2})", (_, y, m, d) => date(Number(y), Number(m), Number(d))),
  pattern("([今明后])年N月份?的?N[日号]", ({ year }, word, m, d) =>
    date(year + stepsOf(word), numberOf(m), numberOf(d)),
  ),
  pattern("(?:农历|阴历)的?([正冬腊]|[一二三四五六七八九十]+)月(初?[一二三四五六七八九十廿]+)", lunarDate),
  pattern("([正冬腊]|[一二三四五六七八九十]+)月(初[一二三四五六七八九十])", lunarDate),
  pattern("([正冬腊])月([十廿二三][一二三四五六七八九十]+)(?!几(?!点))", lunarDate),
  // 二月二, 三月三
  pattern("([二三五六七九])月\\1(?![十日号])", (present, name = "") => lunarDate(present, name, name)),
  pattern("大年(初[一二三四五六七八九十])", (present, name = "") => lunarDate(present, "正", name)),
  pattern("N月份?的?N[日号]", ({ year, month, date: today }, m, d) => {
    const isOver = numberOf(m) < month || (numberOf(m) === month && numberOf(d) < today);
    return date(year + Number(isOver), numberOf(m), numberOf(d));
  }),
  pattern("(?<!\\d)(\\d{1,2})月(\\d{1,2})(?!\\d|[个月年])", ({ year, day: today }, m, d) =>
    [year, year + 1].map((each) => date(each, Number(m), Number(d))).find((each) => isAhead(each, today)),
  ),
  pattern("^那?(\\d{1,2})呢$", (present, d) =>
    present.last?.unit === "day" ? dateAlone(present, Number(d)) : undefined,
  ),
  // People visit graves for weeks, and ask for a day among them.
  pattern("清明(?!节?(?:是|在|几号|那天|当天))", ({ year: present, month: now }) =>
    month(present + Number(now > 4), 4),
  ),
  pattern(`(?:([去今明后](?=年)|20\\d\\d)年?的?)?(${FEAST})(?!节?(?:[之以]?[前后]|期间))`, feast),
  pattern("(?:这个?|本|当)月的?N[日号]", ({ year, month }, d) => date(year, month, numberOf(d))),
  pattern("下个?月的?N[日号]", ({ year, month }, d) =>
    date(year + Number(month === 12), (month % 12) + 1, numberOf(d)),
  ),
  pattern("(\\d{4})年?的?(\\d{1,2})月", (_, y, m) => month(Number(y), Number(m))),
  pattern("([去今明后])年的?N月", ({ year }, word, m) => month(year + stepsOf(word), numberOf(m))),
  pattern("((?:19|20|21)\\d\\d)年?[到至~—-]((?:19|20|21)\\d\\d)年?", (_, from, to) =>
    from < to ? years(Number(from), Number(to)) : undefined,
  ),
  pattern("((?:19|20|21)\\d\\d)年[以之]后", (_, y) => since(Number(y))),
  pattern("((?:19|20|21)\\d\\d)(?!\\d|年?的?(?:属|生|人))", (_, y) => year(Number(y))),
  // One of those that somebody lived long ago.
  pattern("(?<!\\d)(\\d{3,4})年", ({ firstYear }, y) =>
    Number(y) >= firstYear && Number(y) < firstYear + 100 ? year(Number(y)) : undefined,
  ),
  // Whoever is that old now.
  pattern("今年N岁", ({ year: present }) => year(present)),
  pattern("N岁了", ({ year: present }) => year(present)),
  pattern("N岁?[到至~—-]N岁", ({ firstYear }, from, to) =>
    numberOf(from) < numberOf(to) ? years(firstYear + numberOf(from) - 1, firstYear + numberOf(to) - 1) : undefined,
  ),
  pattern(
    "([二三四五六七八]十|[2-8]0)[多几]岁(?!了|的)|([二三四五六七八]十|[2-8]0)[多几]岁的?时候",
    ({ firstYear }, age, then) => {
      const first = firstYear + numberOf(age ?? then) - 1;
      return years(first, first + 9);
    },
  ),
  pattern("N岁[以之]?后", ({ firstYear }, age) => since(firstYear + numberOf(age) - 1)),
  // 孩子才两岁 tells how old somebody is.
  pattern("(?<![才都刚满\\d一二两三四五六七八九十])N岁", ({ firstYear }, age) => year(firstYear + numberOf(age) - 1)),
  pattern("哪一?[步个]?.{0,2}(?:大运|十年)(?=.*最(?!近))", () => ({ unit: "decades" })),
  pattern(`${PILLARS}大?运`, (_, pillar) => ({ unit: "decade", steps: 0, pillar })),
  pattern("下一?[步个]?大运|^那?下一步呢?$", () => ({ unit: "decade", steps: 1 })),
  pattern("大运|这步运|这十年", () => ({ unit: "decade", steps: 0 })),
  pattern("(?:过去|前)N年", ({ year }, n) => years(year - numberOf(n), year - 1)),
  pattern("N年[以之]后", ({ year: present }, n) => since(present + numberOf(n))),
  pattern("N年后|再?过N年", ({ year: present }, later, passed) => year(present + numberOf(later ?? passed))),
  pattern("N年(?:以|之)?前", ({ year: present }, n) => year(present - numberOf(n))),
  pattern(`${PILLARS}年`, yearNamed),
  pattern("(?:未来|今后|往后|接下来|以后|后面?|下一?个|这|近)的?N年|N年(?:之|以)?[内里]", ({ year }, ahead, within) =>
    years(year, year + numberOf(ahead ?? within) - 1),
  ),
  pattern("近几年|这几年|近年", ({ year }) => years(year, year + 2)),
  pattern("(?:未来|今后|往后|接下来|再?过)几年", ({ year }) => years(year, year + 4)),
  pattern("几年[以之]?后", ({ year }) => years(year + 1, year + 5)),
  pattern("(?:一生|一辈子|这辈子)中?(?=.{0,2}什么时候|[^能会要]{0,6}哪)", ({ firstYear }) =>
    years(firstYear + GROWN_UP - 1, firstYear + LIFE - 1),
  ),
  pattern("退休|晚年|老年(?!痴呆)|(?<!是不是)老了(?!没)|老来(?!伴)", ({ year, firstYear }) => {
    const from = Math.max(year, firstYear + OLD - 1);
    return years(from, Math.max(from + YEARS_AHEAD - 1, firstYear + LIFE - 1));
  }),
  pattern("(大后|大前|[明后前去今本])年", ({ year: present }, word) => year(present + stepsOf(word))),
  pattern("[再下]下个?月", ({ year, month: present }) => month(year, present + 2)),
  pattern("下一?个?月", ({ year, month: present }) => month(year, present + 1)),
  pattern("上个?月", ({ year, month: present }) => month(year, present - 1)),
  pattern("(?:这个?|本|当)月", ({ year, month: present }) => month(year, present)),
  pattern("N月", ({ year, month: present }, m) => month(year + Number(numberOf(m) < present), numberOf(m))),
  pattern("流月|每个?月", ({ year }) => ({ unit: "months", year })),
  pattern("[上下前后]半年|年[底初中]|流年", ({ year: present }) => year(present)),
  pattern("N天[以之]?后", ({ day: today }, n) => day(today + numberOf(n))),
  pattern("N个?(?:周|星期|礼拜)[以之]?后", ({ day: today }, n) => day(today + 7 * numberOf(n))),
  pattern("(大后|[后明昨前今])[天日晚早]", ({ day: today }, word) => day(today + stepsOf(word))),
  pattern("下个?(?:周|星期|礼拜)([一二三四五六日天末])", (present, name = "") => weekday(present, name, true)),
  pattern("(?:周|星期|礼拜)([一二三四五六日天末])", (present, name = "") => weekday(present, name, false)),
  pattern("[这本]周|这个?(?:星期|礼拜)", ({ day: today }) => week(today, false)),
  pattern("(?<!\\d)(\\d{1,2})日|(?<!\\d)N号", (present, ...parts) => dateAlone(present, numberOf(parts.find(Boolean)))),
  pattern("^那?现在(?:呢|怎么样)?$", ({ year: present }) => year(present)),
  pattern("^那?(?:再往|[以今往])后呢?$", ({ year: present, last }) => {
    const from = last?.unit === "year" ? last.year : present;
    return years(from + 1, from + YEARS_AHEAD);
  }),
  pattern(
    "下个?(?:周|星期|礼拜)(?=呢|怎么样|的?(?:运|财运|事业(?!单位|编)|感情|桃花|学业|工作(?:怎么样|顺)))",
    ({ day: today }) => week(today, true),
  ),
  pattern("最近|近来|眼下|目前", ({ running }) => year(running)),
  pattern("什么时候|何时|几时|多久|哪[一几些]?个?年|几岁|多少岁", ({ year }) => years(year, year + YEARS_AHEAD - 1)),
];

const WHICH_MONTH = /哪.{0,2}月|几月/;
const WHICH_HARD = /哪.{0,3}年.{0,6}(要.?(小心|注意|留神)|低谷|最.?[难差累苦糟背]|最倒霉|(?<!顺)不顺|(?<!好)不好)/;

/** 今年哪几个月顺 asks for a part of the time that it names. */
function whichOf(time: AskedTime | undefined, question: string, present: number): AskedTime | undefined {
  if (WHICH_MONTH.test(question) && (!time || time.unit === "year"))
    return { unit: "months", year: time?.year ?? present };
  return time?.unit === "years" && WHICH_HARD.test(question) ? { ...time, isHard: true } : time;
}

/** The time that a question names, if any. 那哪个月呢 means the year that was spoken of last. */
export function timeIn(question: string, now: number, firstYear: number, last?: AskedTime): AskedTime | undefined {
  const today = timeOfMinute(minuteAt(now));
  const present = {
    year: today.year,
    month: today.month,
    date: today.day,
    day: dayOf(today),
    running: runningYear(now),
    firstYear,
    last,
  };
  for (const [wording, read] of patterns) {
    const found = wording.exec(question);
    const time = found && read(present, ...found.slice(1));
    if (time) return whichOf(time, question, present.year);
  }
  return whichOf(undefined, question, last?.unit === "year" ? last.year : present.year);
}

/** The time that a question names, and the second one of 三月和四月哪个月好. */
export interface Times {
  readonly time: AskedTime | undefined;
  readonly orTime?: AskedTime | undefined;
}

const WHICH_DAY = /哪[一几]?[天日].*[最好顺旺差运]/;

/** 这个月哪天最顺 asks for days of the month, and without one for some of the next thirty. */
function daysAsked(question: string, time: AskedTime | undefined, now: number): AskedTime | undefined {
  if (!WHICH_DAY.test(question) || (time && time.unit !== "month")) return time;
  const days = daysIn(time, dayAt(now));
  return { unit: "days", from: days[0] ?? 0, to: days.at(-1) ?? 0 };
}

export function timesIn(question: string, now: number, firstYear: number, last?: AskedTime): Times {
  const [one = "", other = ""] = /哪|还是/.test(question) ? question.split(/和|还是|跟/) : [];
  return {
    time: daysAsked(question, timeIn(question, now, firstYear, last), now),
    orTime: timeIn(one, now, firstYear) && timeIn(other, now, firstYear),
  };
}

const everywhere = patterns.map(([wording]) => new RegExp(wording, "g"));

/** What a question says besides the times that it names. */
export const withoutTime = (question: string): string =>
  everywhere.reduce((text, wording) => text.replace(wording, ""), question);
