import { minuteAt, runningYear, timeOfMinute } from "#engines/bazi/index.ts";
import { fromDayNumber, toDayNumber } from "#engines/civilCalendar/index.ts";
import { LunarDay, LunarMonth, SixtyCycle } from "#engines/kairal/index.ts";
import { dayOf } from "#engines/localTime/index.ts";
import { modulo } from "#engines/modulo.ts";
import { type AskedTime, DAYS_AHEAD, dayAt, daysIn, YEARS_AHEAD } from "../../readings/moments.ts";
import { numberOf } from "../../readings/numberOf.ts";
import { FEASTS } from "./feasts.ts";
import { aroundFeast, BEFORE_NEW_YEAR, firstOf, leftOf } from "./stretches.ts";

/** Nobody asks about the years in which they were a child. */
const GROWN_UP = 18;
const OLD = 60;
const LIFE = 80;
const YEARS_SINCE = 14;

const NUMBER = "(\\d+|[一二两三四五六七八九十]+)";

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
  /** 三月呢 after 明年 is in that year. */
  readonly yearAhead: number | undefined;
}

const day = (number: number): AskedTime => ({ unit: "day", day: number });
const year = (number: number): AskedTime => ({ unit: "year", year: number });
const years = (from: number, to: number): AskedTime => (from === to ? year(from) : { unit: "years", from, to });
/** 四十岁以后 means more than that one year. */
const since = (first: number): AskedTime => years(first, first + YEARS_SINCE);

/** 35岁之前 asks about the years up to then. */
const until = (last: number, present: number): AskedTime | undefined =>
  last >= present ? years(present, last) : undefined;

/** 明年 or 2028年 before a day of it, else the year to come that was spoken of last. */
const yearOf = ({ year, yearAhead }: Present, word: string | undefined): number | undefined =>
  word ? Number(word) || year + stepsOf(word) : yearAhead;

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

/** 8号 after 七月 is in July, and so it is after 7月5号. */
function monthOf(last: AskedTime | undefined): [year: number, month: number] | undefined {
  if (last?.unit === "month") return [last.year, last.month];
  if (last?.unit !== "day" && last?.unit !== "days") return undefined;
  const [year, month] = fromDayNumber(last.unit === "day" ? last.day : last.from);
  return [year, month];
}

/** 21号 in the month that was spoken of last, else the next one. */
function dateAlone({ year, month, day: today, last }: Present, number: number): AskedTime | undefined {
  const months = [monthOf(last), [year, month], month === 12 ? [year + 1, 1] : [year, month + 1]];
  const dates = months.map(([ofYear = 0, ofMonth = 0] = []) => date(ofYear, ofMonth, number));
  return dates.find((each) => each?.unit === "day" && each.day >= today);
}

const lunarMonthOf = (name: string): number => ({ 正: 1, 冬: 11, 腊: 12 })[name] ?? numberOf(name);

/** What is left of the next 正月, or of that in a year to come. */
function lunarMonth({ day: today }: Present, ofYear: number | undefined, name: string): AskedTime | undefined {
  const number = lunarMonthOf(name);
  if (number < 1 || number > 12) return undefined;
  return leftOf(
    (year) => {
      const month = LunarMonth.fromYm(year, number);
      const first = month.getFirstDayNumber();
      return [first, first + month.getDayCount() - 1];
    },
    ofYear,
    today,
  );
}

/** 初八, 廿三 */
export const lunarNumberOf = (name: string): number => numberOf(name.replace("初", "").replace("廿", "二十"));

/** That day of the lunar calendar in the year that is named, else the next. */
function lunarDate(present: Present, word: string | undefined, monthName: string, name: string): AskedTime | undefined {
  const { year, day: today } = present;
  const [ofMonth, number] = [lunarMonthOf(monthName), lunarNumberOf(name)];
  if (ofMonth < 1 || ofMonth > 12 || number < 1 || number > 30) return undefined;
  const ofYear = yearOf(present, word);
  const years = ofYear ? [ofYear] : [year - 1, year, year + 1];
  const days = years.map((each) => {
    // A month may lack its last day, which then is the first of the next.
    const first = LunarDay.fromYmd(each, ofMonth, 1).getSolarDay().getDayNumber();
    return first + number - 1;
  });
  const next = days.find((each) => ofYear || each >= today);
  return next === undefined ? undefined : day(next);
}

/** The next such day of the week, or that of 下下周. 那周五呢 after 下周一 is in that week. */
function weekday({ day: today, last }: Present, name: string, weeksLater: number): AskedTime {
  const wanted = "一二三四五六日".indexOf(name.replace("天", "日").replace("末", "六"));
  if (weeksLater > 0) return day(today + 7 * weeksLater + wanted - modulo(today, 7));
  const spokenOf = last?.unit === "day" ? last.day - modulo(last.day, 7) : last?.unit === "days" ? last.from : today;
  const from = Math.max(today, spokenOf);
  return day(from + modulo(wanted - from, 7));
}

/** What is left of this week, or one of the next: 下下周 */
function week(today: number, later: number): AskedTime {
  const next = today + 7 * later - modulo(today, 7);
  return later > 0 ? { unit: "days", from: next, to: next + 6 } : { unit: "days", from: today, to: next + 6 };
}

const FEAST = Object.keys(FEASTS).join("|");

/** That of the year that is named, else the next. */
function feast(present: Present, word: string | undefined, name = ""): AskedTime | undefined {
  const { year, day: today } = present;
  const dayIn = FEASTS[name];
  if (!dayIn) return undefined;
  const ofYear = yearOf(present, word);
  if (ofYear) return day(dayIn(ofYear));
  return day(dayIn(year) < today ? dayIn(year + 1) : dayIn(year));
}

/** 上旬, 月中, 月底 */
const PARTS_OF_MONTH = [
  /上旬|(?<=月份?)初(?![一二三四五六七八九十几])/,
  /中旬|(?<=月份?)中(?=旬|呢|$)/,
  /下旬|(?<=月份?)[底末]/,
];

/** 月底 is that of the month which is named, else of the last or the present one. */
function partOfMonth(time: AskedTime | undefined, question: string, present: Present): AskedTime | undefined {
  const part = PARTS_OF_MONTH.findIndex((wording) => wording.test(question));
  if (part < 0 || (time && time.unit !== "month")) return time;
  const [ofYear, named] = monthOf(time ?? present.last) ?? [present.year, present.month];
  const endOf = (month: number) =>
    (part === 2 ? firstOf(ofYear, month + 1) : firstOf(ofYear, month) + 10 * (part + 1)) - 1;
  // 月初 in the middle of a month is that of the next.
  const ofMonth = !time && endOf(named) < present.day ? named + 1 : named;
  const first = firstOf(ofYear, ofMonth) + 10 * part;
  const isUntil = /(?:旬|月.)[以之]?前/.test(question) && first > present.day;
  return { unit: "days", from: isUntil ? present.day : first, to: endOf(ofMonth) };
}

/** 15号以后 and 15号之前 are more than that one day. */
function besideDay(time: AskedTime | undefined, question: string, today: number): AskedTime | undefined {
  if (time?.unit !== "day") return time;
  if (/(?:[日号]|周.|\d(?=[以之]))[以之]?后(?!天)/.test(question))
    return { unit: "days", from: time.day, to: time.day + DAYS_AHEAD - 1 };
  const isBefore = /(?:[日号]|周.|\d(?=[以之]))[以之]?前(?!天)/.test(question) && time.day > today;
  return isBefore ? { unit: "days", from: today, to: time.day - 1 } : time;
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

/** 明年 or 2028年 before a day of it. */
const OF_YEAR = "(?:([去今明后](?=年)|20\\d\\d)年?的?)?";
const LUNAR_MONTH = "([正冬腊]|[一二三四五六七八九十]+)";
/** 十六, but neither 十六号 nor 十一, which is a feast. */
export const LUNAR_DAY =
  "(?:十[二三四五六七八九]|二十[一二三四五六七八九]?|廿[一二三四五六七八九]?|三十)(?![一二三四五六七八九十百千万号日岁年天点月个周多来分块元人层楼米平到至了]|几(?!点))";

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
  // 提前两天 and 往后推一周, from the day that was spoken of last.
  pattern("(提前|往前|早|往后|推[后迟]?|顺延?|延后|晚)[挪推]?N个?(天|周|星期|礼拜)", ({ last }, way = "", n, unit) =>
    last?.unit === "day"
      ? day(last.day + numberOf(n) * (unit === "天" ? 1 : 7) * (/[前早]/.test(way) ? -1 : 1))
      : undefined,
  ),
  pattern("^那?最(?:[差难累苦背]|不好|不顺|倒霉)的?(?:[那哪]一?年)?呢?$", ({ last }) =>
    last?.unit === "years" ? { ...last, isHard: true } : undefined,
  ),
  pattern("(\\d{4})[年./-](\\d{1,2})[月./-](\\d{1,2})", (_, y, m, d) => date(Number(y), Number(m), Number(d))),
  pattern("([今明后])年N月份?的?N[日号]", ({ year }, word, m, d) =>
    date(year + stepsOf(word), numberOf(m), numberOf(d)),
  ),
  pattern(`${OF_YEAR}[农阴]历的?${LUNAR_MONTH}月(初?[一二三四五六七八九十廿]+)`, lunarDate),
  pattern(`${OF_YEAR}${LUNAR_MONTH}月(初[一二三四五六七八九十])`, lunarDate),
  pattern(`${OF_YEAR}([正冬腊])月([十廿二三][一二三四五六七八九十]+)(?!几(?!点))`, lunarDate),
  // 二月二, 三月三
  pattern(`${OF_YEAR}([二三五六七九])月(\\2)(?!几(?!点)|[一二三四五六七八九十号日月个])`, lunarDate),
  // Without 号 that is lunar, but for the months whose lunar names are 正, 冬 and 腊.
  pattern(`${OF_YEAR}(?<!十|[阳公新]历的?)([二三四五六七八九十])月(${LUNAR_DAY})`, lunarDate),
  pattern(
    `${OF_YEAR}(?:[农阴]历的?([一二三四五六七八九十]+)|([正冬腊]))月`,
    (present, word, number, name = number ?? "") => lunarMonth(present, yearOf(present, word), name),
  ),
  pattern(`${OF_YEAR}大年(初[一二三四五六七八九十])`, (present, word, name = "") =>
    lunarDate(present, word, "正", name),
  ),
  pattern(`N月份?的?(?:N[日号]|(\\d{1,2}(?![\\d点月年岁个天万块元])|${LUNAR_DAY}))`, (present, m, ...days) => {
    const [ofMonth, ofDate] = [numberOf(m), numberOf(days.find(Boolean))];
    const isOver = ofMonth < present.month || (ofMonth === present.month && ofDate < present.date);
    return date(present.yearAhead ?? present.year + Number(isOver), ofMonth, ofDate);
  }),
  pattern(
    `${OF_YEAR}(${FEAST})节?(?:期间|假期|放假|长假|[之以]?(前后|[前后](?!一?天)))`,
    (present, word, name = "", where = "") => aroundFeast(name, where, yearOf(present, word), present.day),
  ),
  // People visit graves for weeks, and ask for a day among them.
  pattern(`${OF_YEAR}清明(?!节?(?:是|在|几号|那天|当天))`, (present, word) =>
    aroundFeast("清明", "", yearOf(present, word), present.day),
  ),
  pattern(`${OF_YEAR}(${FEAST})`, feast),
  pattern("(?:这个?|本|当)月的?N[日号]", ({ year, month }, d) => date(year, month, numberOf(d))),
  pattern("下个?月的?N[日号]", ({ year, month }, d) =>
    date(year + Number(month === 12), (month % 12) + 1, numberOf(d)),
  ),
  pattern("(?<!\\d)((?:19|20|21)\\d\\d)年?的?N月", (_, y, m) => month(Number(y), numberOf(m))),
  pattern("([去今明后])年的?N月", ({ year }, word, m) => month(year + stepsOf(word), numberOf(m))),
  pattern("((?:19|20|21)\\d\\d)年?[到至~—-]((?:19|20|21)\\d\\d)年?", (_, from, to) =>
    from < to ? years(Number(from), Number(to)) : undefined,
  ),
  pattern("(20\\d\\d)年?[以之]?前", ({ year: present }, y) => until(Number(y), present)),
  pattern("((?:19|20|21)\\d\\d)年[以之]后", (_, y) => since(Number(y))),
  pattern("(?<!\\d)((?:19|20|21)\\d\\d)(?!\\d)", (_, y) => year(Number(y))),
  // One of those that somebody lived long ago.
  pattern("(?<!\\d)(\\d{3,4})年", ({ firstYear }, y) =>
    Number(y) >= firstYear && Number(y) < firstYear + 100 ? year(Number(y)) : undefined,
  ),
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
  pattern("N岁[以之]?前|([二三四五六七八九]十[一二三四五六七八九]?)之前", ({ year: present, firstYear }, age, bare) =>
    until(firstYear + numberOf(age ?? bare), present),
  ),
  pattern(
    "N岁[以之]?后|(?<![不没])过了?([二三四五六七八九]十[一二三四五六七八九]?|[2-9]\\d)岁?(?=[会能呢]|$)",
    ({ firstYear }, after, past) => since(firstYear + numberOf(after ?? past) - 1),
  ),
  pattern("(?<![\\d一二两三四五六七八九十])N岁", ({ firstYear }, age) => year(firstYear + numberOf(age) - 1)),
  pattern("哪一?[步个]?.{0,2}(?:大运|十年)(?=.*最(?!近))", () => ({ unit: "decades" })),
  pattern(`${PILLARS}大?运`, (_, pillar) => ({ unit: "decade", steps: 0, pillar })),
  pattern("下一?[步个]?(?:大运|十年|运)|^那?下一?步", () => ({ unit: "decade", steps: 1 })),
  pattern("大运|这步|这十年|[走行]的?是?什么运", () => ({ unit: "decade", steps: 0 })),
  pattern("(?:过去|前)N年", ({ year }, n) => years(year - numberOf(n), year - 1)),
  pattern("(?:这|近|(?<![没上念读当住做干])过)[几两]天(?!书)|N天[以之]?内", ({ day: today }, n) => ({
    unit: "days",
    from: today,
    to: today + (numberOf(n) || 7) - 1,
  })),
  pattern("N天[以之]?后|再过N天", ({ day: today }, later, passed) => day(today + numberOf(later ?? passed))),
  pattern("N个?(?:周|星期|礼拜)[以之]?后", ({ day: today }, n) => day(today + 7 * numberOf(n))),
  pattern("(?<!了)(?:N个月|半年)[以之]?后", ({ year, month: present }, n) => month(year, present + (numberOf(n) || 6))),
  pattern("N年[以之]后", ({ year: present }, n) => since(present + numberOf(n))),
  pattern("N年后|再?过N年", ({ year: present }, later, passed) => year(present + numberOf(later ?? passed))),
  pattern("N年(?:以|之)?前", ({ year: present }, n) => year(present - numberOf(n))),
  // 明年丁未 is that year, also before it has begun; so is 流年丁未.
  pattern(`(?:(?<=[今明后流]年是?)${PILLARS}(?![日月时运])|${PILLARS}流?年)`, (present, named, ofYear) =>
    yearNamed(present, named ?? ofYear),
  ),
  pattern("(?:未来|今后|往后|接下来|以后|后面?|下一?个|这|近)的?N年|N年(?:之|以)?[内里]", ({ year }, ahead, within) =>
    years(year, year + numberOf(ahead ?? within) - 1),
  ),
  pattern("近几年|这几年|近年", ({ year }) => years(year, year + 2)),
  pattern("(?:未来|今后|往后|接下来|再?过)几年", ({ year }) => years(year, year + 4)),
  pattern("几年[以之]?后", ({ year }) => years(year + 1, year + 5)),
  pattern("(?:一生|一辈子|这辈子)中?(?=.{0,2}什么时候|[^能会要]{0,6}哪)", ({ firstYear }) =>
    years(firstYear + GROWN_UP - 1, firstYear + LIFE - 1),
  ),
  pattern("退休[以之]?前", ({ year, firstYear }) => until(firstYear + OLD - 1, year)),
  pattern("退休|晚年|老年(?!痴呆)|(?<!是不是)老了(?!没)|老来(?!伴)", ({ year, firstYear }) => {
    const from = Math.max(year, firstYear + OLD - 1);
    return years(from, Math.max(from + YEARS_AHEAD - 1, firstYear + LIFE - 1));
  }),
  // So plain years call 过完年.
  pattern("([今明])年年后(初[一二三四五六七八九十])", (present, word, name = "") =>
    lunarDate(present, word, "正", name),
  ),
  pattern("([今明])年年后", ({ year: present }, word) => year(present + stepsOf(word))),
  pattern("(?:[上下]半年|年[初中底]).*(?:[上下]半年|年[初中底])", ({ year, yearAhead }) => ({
    unit: "months",
    year: yearAhead ?? year,
  })),
  pattern("(大后|大前|[明后前去今本])年", ({ year: present }, word) => year(present + stepsOf(word))),
  pattern("[再下]下个?月", ({ year, month: present }) => month(year, present + 2)),
  pattern("下一?个?月", ({ year, month: present }) => month(year, present + 1)),
  pattern("上个?月", ({ year, month: present }) => month(year, present - 1)),
  pattern("(?:这个?|本|当)月", ({ year, month: present }) => month(year, present)),
  pattern("N月", ({ year, month: present, yearAhead }, m) =>
    month(yearAhead ?? year + Number(numberOf(m) < present), numberOf(m)),
  ),
  pattern("流月|每个?月", ({ year }) => ({ unit: "months", year })),
  // 春天对我好吗 is about every spring.
  pattern(
    "[上下前后]半年|年[底初中]|流年|(?:[春夏秋冬][天季]|开春|[暑寒]假)(?=呢|的话|[能会行吧]|可以|合适|是不是|有机会|[以之]?前|怎么样|.?运)",
    ({ year: present, yearAhead }) => year(yearAhead ?? present),
  ),
  pattern("(大后|[后明昨前今])[天日晚早]", ({ day: today }, word) => day(today + stepsOf(word))),
  pattern("(下+)个?(?:周|星期|礼拜)([一二三四五六日天末])", (present, next = "", name = "") =>
    weekday(present, name, next.length),
  ),
  // 十六号礼拜六 and 周六16号 name a date.
  pattern(
    "(?<![\\d一二三四五六七八九十][日号])(?:周|星期|礼拜)([一二三四五六日天末])(?!\\d{1,2}[日号])",
    (present, name = "") => weekday(present, name, 0),
  ),
  pattern("[这本]周|这个?(?:星期|礼拜)", ({ day: today }) => week(today, 0)),
  pattern("(?<!\\d)(\\d{1,2})日|(?<!\\d)N号|^那?(\\d{1,2})呢?$", (present, ...parts) =>
    dateAlone(present, numberOf(parts.find(Boolean))),
  ),
  pattern("^那?现在(?:呢|怎么样)?$", ({ year: present }) => year(present)),
  pattern("^那?(?:再往|[以今往])后呢?$", ({ year: present, last }) => {
    if (last?.unit === "month") return month(last.year, last.month + 1);
    if (last?.unit === "days") return { unit: "days", from: last.to + 1, to: last.to + DAYS_AHEAD };
    const from = last?.unit === "year" ? last.year : present;
    return years(from + 1, from + YEARS_AHEAD);
  }),
  pattern("(下+)个?(?:周|星期|礼拜)", ({ day: today }, next = "") => week(today, next.length)),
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

/** As in 9月10号到15号 and 三月到五月, but not in 从昨晚冷战到今天. */
const STRETCH = /(?<=[月日号天底初末旬\d]|周[一二三四五六])[到至~—-](?=[\d一二三四五六七八九十今明后下周星月年])/;

function fromTo(question: string, now: number, firstYear: number, last?: AskedTime): AskedTime | undefined {
  const [one = "", other = ""] = question.split(STRETCH);
  const first = other && timeIn(one, now, firstYear, last);
  const end = first && timeIn(other, now, firstYear, first);
  if (!first || !end) return undefined;
  const today = dayAt(now);
  const [from, to] = [daysOf(first, today)[0], daysOf(end, today).at(-1)];
  return from !== undefined && to !== undefined && from < to ? { unit: "days", from, to } : undefined;
}

const daysOf = (time: AskedTime, today: number): readonly number[] =>
  time.unit === "day" ? [time.day] : time.unit === "month" || time.unit === "days" ? daysIn(time, today) : [];

/** The year of what was spoken of last, if that is still to come. A day of the next few months names none. */
function yearAhead(last: AskedTime | undefined, present: number): number | undefined {
  const year = last && ("year" in last ? last.year : last.unit === "day" ? fromDayNumber(last.day - MONTHS)[0] : 0);
  return year && year > present ? year : undefined;
}
const MONTHS = 120;

function timeAlone(question: string, now: number, firstYear: number, last?: AskedTime): AskedTime | undefined {
  const today = timeOfMinute(minuteAt(now));
  const present = {
    year: today.year,
    month: today.month,
    date: today.day,
    day: dayOf(today),
    running: runningYear(now),
    firstYear,
    last,
    yearAhead: yearAhead(last, today.year),
  };
  for (const [wording, read] of patterns) {
    const found = wording.exec(question);
    const time = found && read(present, ...found.slice(1));
    if (time)
      return whichOf(besideDay(partOfMonth(time, question, present), question, present.day), question, present.year);
  }
  return whichOf(
    partOfMonth(undefined, question, present),
    question,
    last && "year" in last ? last.year : present.year,
  );
}

/** Soon after it all calendars end. */
const LAST_YEAR = 9900;
/** So many days are looked through at most. */
const MOST_DAYS = 1000;

/** 99999999天后 is no time, and 今天到2099年12月31号 ends sooner. */
function withinReach(time: AskedTime): AskedTime | undefined {
  const first = time.unit === "day" ? time.day : time.unit === "days" ? time.from : undefined;
  const year = first !== undefined ? fromDayNumber(first)[0] : "year" in time ? time.year : 1;
  if (!(year >= 1 && year <= LAST_YEAR)) return undefined;
  return time.unit === "days" ? { ...time, to: Math.min(time.to, time.from + MOST_DAYS - 1) } : time;
}

/** The time that a question names, if any. 那哪个月呢 means the year that was spoken of last. */
export function timeIn(...asked: Parameters<typeof timeAlone>): AskedTime | undefined {
  const time = fromTo(...asked) ?? timeAlone(...asked);
  return time && withinReach(time);
}

const NEW_YEAR = /过年(?![以之]?[前后]|[了货夜])/;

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

/** 过年回谁家 is about the month in which the year begins, and 年前能还吗 about the days until then. */
function aroundNewYear(question: string, today: number): AskedTime | undefined {
  if (BEFORE_NEW_YEAR.test(question)) return aroundFeast("春节", "前", undefined, today);
  const day = NEW_YEAR.test(question) ? aroundFeast("春节", "", undefined, today) : undefined;
  const [ofYear, ofMonth] = monthOf(day) ?? [];
  return ofYear && ofMonth ? month(ofYear, ofMonth) : undefined;
}

export function timesIn(question: string, now: number, firstYear: number, last?: AskedTime): Times {
  const [one = "", other = ""] = /哪|还是|比/.test(question) ? question.split(/和|还是|跟/) : [];
  const named = timeIn(question, now, firstYear, last) ?? aroundNewYear(question, dayAt(now));
  const time = daysAsked(question, named, now);
  const first = time?.unit === "months" ? undefined : timeIn(one, now, firstYear, last);
  return { time, orTime: first && timeIn(other, now, firstYear, first) };
}

const ON_THAT_DAY = /(?<=[日号节夕旦庆秋宵午阳至明诞五一])[那当]天/;
/** 初八 is read by `timesToChoose.ts`. */
const OF_LUNAR_MONTH = /初[一二三四五六七八九十](?!那年|毕业)/;
/** Whatever names a time. */
export const everywhere = [
  ...[ON_THAT_DAY, OF_LUNAR_MONTH, BEFORE_NEW_YEAR, NEW_YEAR, ...PARTS_OF_MONTH, /月份?[初底末]/],
  ...patterns.map(([wording]) => wording),
].map((each) => new RegExp(each, "g"));

/** What a question says besides the times that it names. */
export const withoutTime = (question: string): string =>
  everywhere.reduce((text, wording) => text.replace(wording, ""), question);
