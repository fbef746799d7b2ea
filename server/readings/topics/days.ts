import { fromDayNumber, toDayNumber } from "#engines/civilCalendar/index.ts";
import { almanacYiJi, dayFortune } from "#engines/days/index.ts";
import { SixtyCycle, SixtyCycleDay, SolarDay } from "#engines/kairal/index.ts";
import { modulo } from "#engines/modulo.ts";
import { ANIMALS } from "../animals.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import undertakings from "../data/undertakings.json" with { type: "json" };
import { bestHour } from "../luckyHours.ts";
import { textFor } from "../matters.ts";
import { DAYS_AHEAD, dayAt, daysIn, isWeekend, scoreOf, yearAt } from "../moments.ts";
import type { Person } from "../Person.ts";
import { type Found, inOne, ledBy, listed, type Reading, type Readings, type Talk } from "../Talk.ts";
import { isNewIn, unsaid } from "../told.ts";

/** Something that people choose a day for, with the words of the almanac that recommend it. */
interface Undertaking {
  readonly name: string;
  readonly yi: readonly string[];
}

/**
 * Whether the day that is asked about is good for something, which of two is better, or which days are. Whoever has heard
 * that a day is a bad one, and stays with it, is not warned again.
 */
const dayFor =
  (undertaking: Undertaking): Reading =>
  (talk) => {
    const { time, orTime } = talk;
    if (time?.unit !== "day") return clashAmong(talk, undertaking) ?? daysFor(talk, undertaking);
    if (orTime?.unit === "day") return betterOf(talk, [time.day, orTime.day], undertaking);
    const found = withSign(talk, time.day, oneDay(talk, time.day, undertaking));
    return isHard(omenOf(time.day, undertaking, talk.person)) && !isNewIn(talk.told, inOne(found.lead))
      ? { lead: textFor({ ...talk, topic: "自己", matter: "日子改不了" }) }
      : found;
  };

const ANIMAL = new RegExp(`属([${ANIMALS}])|(?<![一-龥])([${ANIMALS}])(?![一-龥])`, "g");
/** The animals that a question names: 属鸡, and 先生69年的 鸡 */
function animalsIn(question: string): string[] {
  const found = question.matchAll(ANIMAL);
  return [...new Set([...found].map(([, named, alone]) => named ?? alone ?? ""))];
}

/** 冲我吗 and 是黄道吉日吗 are answered first. */
function withSign({ question, person }: Talk, day: number, found: Found): Found {
  if (question.includes("冲") || animalsIn(question).length > 0) {
    const clash = clashTold(day, person);
    const { rest = [] } = found;
    return ledBy(clashWith(question, day) ?? clash, { ...found, rest: rest.filter((text) => text !== clash) });
  }
  if (!/[黄黑]道/.test(question)) return found;
  const star = SixtyCycleDay.fromSolarDay(SolarDay.fromDayNumber(day)).getTwelveStar();
  return ledBy(`${date(day)}是${star.getEcliptic()}日，值日的是${star}。`, found);
}

const ANYTHING: Undertaking = { name: "办事", yi: ["会亲友", "交易", "立券"] };
const forAnything = dayFor(ANYTHING);

/** What the almanac says of one day, or which days are good when nobody says for what. */
const anyDay: Reading = (talk) =>
  talk.time?.unit === "day" && !talk.orTime
    ? withSign(talk, talk.time.day, dayInAll(talk, talk.time.day))
    : forAnything(talk);

export const days: Readings = {
  "": anyDay,
  宜忌: (talk) => anyDay({ ...talk, time: talk.time ?? { unit: "day", day: dayAt(talk.now) } }),
  日期: (talk) =>
    talk.time?.unit === "day"
      ? ledBy(
          `是${datedFrom(talk, talk.time.day)}，农历${lunarDate(talk.time.day)}。`,
          dayInAll(talk, talk.time.day, "这天"),
        )
      : (isOfADeath(talk) && countedDay(talk)) || anyDay(talk),
  ...Object.fromEntries(Object.entries(undertakings).map(([name, yi]) => [name, dayFor({ name, yi })])),
  洗头: washing,
  剪头发: cutting,
  扫墓祭祀: (talk) => countedDay(talk) ?? visitingGraves(talk),
  安葬: burying,
};

/** 1月5日 */
export function date(day: number): string {
  const [, month, date] = fromDayNumber(day);
  return `${month}月${date}日`;
}
/** 1月5日（周二） */
export const dated = (day: number) => `${date(day)}（周${"一二三四五六日".charAt(modulo(day, 7))}）`;

const HALF_A_YEAR = 183;
/** 2028年9月3日（周日）: without its year it would be taken for that of this year. */
function datedFrom({ now }: Talk, day: number): string {
  const [year] = fromDayNumber(day);
  return `${year !== yearAt(now) && Math.abs(day - dayAt(now)) > HALF_A_YEAR ? `${year}年` : ""}${dated(day)}`;
}

const lunarDate = (day: number) => {
  const lunar = SolarDay.fromDayNumber(day).getLunarDay();
  return `${lunar.getLunarMonth().getName()}${lunar.getName()}`;
};
const isNewYear = (day: number) => lunarDate(day) === "正月初一";
/** On New Year's Eve and New Year's Day families are together, and nobody opens, moves or signs. */
const isForFamily = (day: number) => isNewYear(day) || isNewYear(day + 1);

/** Whether offices are closed: on weekends, and on the great feasts. */
const isDayOff = (day: number) =>
  isWeekend(day) ||
  /^(1月1|4月[45]|5月[1-5]|10月[1-7])日$/.test(date(day)) ||
  /^(正月初[一-七]|五月初五|八月十五)$/.test(lunarDate(day));

/** 除夕可以洗头吗: at New Year custom answers before the almanac. */
function washing(talk: Talk): Found {
  const { time, orTime } = talk;
  const found = dayFor({ name: "洗头", yi: undertakings.洗头 })(talk);
  if (time?.unit !== "day" || orTime) return found;
  if (!isForFamily(time.day)) return { ...found, rest: ["头发该洗就洗，不挑日子也不碍事。"] };
  const { yi, ji } = almanacYiJi(time.day);
  const word = yi.includes("沐浴") ? "宜沐浴" : ji.includes("沐浴") ? "忌沐浴" : "没有提到沐浴";
  const [lead, more] = isNewYear(time.day)
    ? ["旧说正月初一不洗头、不洗衣，怕把福气洗掉，讲究的话除夕先洗好。", "真洗了也不碍事，洗完把头发吹干。"]
    : ["可以，除夕洗头洗澡是老习惯，干干净净过年。", "旧说正月初一不洗头，怕把福气洗掉，所以都赶在这天洗好。"];
  return { ...found, lead, rest: [`${dated(time.day)}黄历上${word}。`, more] };
}

/** 二月二剃头好吗, 正月能理发吗: here too custom answers before the almanac. */
function cutting(talk: Talk): Found {
  const { time, orTime, question } = talk;
  const found = dayFor({ name: "剪头发", yi: undertakings.剪头发 })(talk);
  if (question.includes("正月")) return ledBy("想剪就剪，正月不剃头只是老说法，和舅舅没有关系。", found);
  if (time?.unit !== "day" || orTime || lunarDate(time.day) !== "二月初二") return found;
  const isWarned = almanacYiJi(time.day).ji.includes("理发");
  return {
    ...found,
    lead: "可以，二月二剃头是老习惯，讨个好彩头。",
    rest: [`${dated(time.day)}${isWarned ? "黄历上忌理发，按老习惯走就好" : "就是二月二"}，早点去，那天排队的人多。`],
  };
}

const FOR_GRAVES = ["清明节", "中元节", "重阳节", "冬至节", "除夕"];
const feastOn = (day: number) => SolarDay.fromDayNumber(day).getLunarDay().getFestival()?.getName() ?? "";

/** The first day among those that are asked about on which everybody visits the graves. */
function graveFeast({ time, orTime, now }: Talk): number | undefined {
  const today = dayAt(now);
  const days = time?.unit === "day" ? [time.day] : daysIn(time, today).filter((day) => day >= today);
  return [...days, ...(orTime?.unit === "day" ? [orTime.day] : [])].find((day) => FOR_GRAVES.includes(feastOn(day)));
}

/** 清明能上坟吗: on these days custom answers before the almanac, too. */
function visitingGraves(talk: Talk): Found {
  const found = dayFor({ name: "扫墓祭祀", yi: undertakings.扫墓祭祀 })(talk);
  const feast = graveFeast(talk);
  if (feast === undefined) return found;
  const isAlone = talk.time?.unit === "day" && !talk.orTime;
  const lead = `${datedFrom(talk, feast)}是${feastOn(feast)}，当天去就好，不用看黄历。`;
  return {
    ...found,
    lead,
    rest: isAlone ? [] : [inOne(found.lead)],
    facts: [lead],
    questions: [`${date(feast)}的吉时是几点？`],
  };
}

/** Nobody waits weeks for it: the next good day is the best. */
const BURIAL = "安葬";
const IN_TIME = "人刚走的，不用等哪一天，按家里和殡仪馆商量好的办就好。";
/** 我爸昨天走了, but not 爷爷去世三年了，骨灰哪天入土 */
const HAS_JUST_DIED = /^(?!.*(?:年|骨灰|迁)).*(?:去世|过世|[走没]了|走的)/;
const CONDOLENCE = "请节哀。";
function burying(talk: Talk): Found {
  const found = dayFor({ name: BURIAL, yi: undertakings.安葬 })(talk);
  const condolence = HAS_JUST_DIED.test(talk.question) ? unsaid(talk.told, CONDOLENCE) : "";
  const next = talk.time?.unit === "day" ? undefined : dayChosen({ ...talk, matter: BURIAL });
  return {
    ...found,
    lead: condolence + inOne(found.lead),
    rest: [...(next ? [`最近的一天是${dated(next)}。`] : (found.rest ?? [])), IN_TIME],
    facts: [...(found.facts ?? []), IN_TIME],
  };
}

/** Children have a hundredth day, too, and before it 走的 may have been said of luck. */
const OF_A_DEATH = /去世|过世|离世|[安下]葬|出殡|头七|(?:[爸妈爷奶公婆伴]|老人)\S{0,9}[走没][了的]/;
const isOfADeath = ({ question, told }: Talk): boolean =>
  OF_A_DEATH.test(told + question) || /[走没][了的]/.test(question);
export const AFTER_A_DEATH =
  /(?<![月初十])(?:[头二三四五六七末尾断]七|百[日天])(?![月号日点年个宴酒内里后]|[以之]后|过)/;

const ANNIVERSARY: Found = {
  lead: "周年是第二年的同一天，多按农历算。",
  rest: ["按公历记也行，一家人说好就好。"],
};
/** 我爸3月8号早上走的 */
const DIED = /(?<!比如|[农阴]历的?|\d)(\d{1,2})月(\d{1,2})[日号][^，。？\s]{0,6}(?:[走没][的了]|去世|过世)/g;

/** 头七是哪天: such a day is counted from a death, not chosen. Where nobody has said when that was, there is an example. */
function countedDay({ question, told, now }: Talk): Found | undefined {
  const [name] = AFTER_A_DEATH.exec(question) ?? [];
  if (!name) return /[对周]年是/.test(question) ? ANNIVERSARY : undefined;
  const which = name.startsWith("百") ? 100 : 7 * ("头二三四五六".indexOf(name.charAt(0)) + 1 || 7);
  const [, month, first] = [...`${told} ${question}`.matchAll(DIED)].at(-1) ?? [];
  const [year, today] = [yearAt(now), dayAt(now)];
  const inYear = (each: number) => toDayNumber(each, Number(month ?? 3), Number(first ?? 1));
  const died = inYear(year) > today ? inYear(year - 1) : inYear(year);
  const lead = `${name}从去世那天数起，是第${which}天。`;
  return {
    lead,
    rest: [
      `${month ? "" : "比如"}${date(died)}走的，${name}是${date(died + which - 1)}。`,
      "当天祭拜就好，不用看黄历；各地的数法和讲究不全一样，听家里老人的。",
    ],
    facts: [lead],
  };
}

/** What of a birth a day clashes with: its animal, by which most people go, or its day. */
function clashOf(day: number, { chart }: Person): "生肖" | "日柱" | undefined {
  const [year, , own] = chart.pillars;
  const against = SixtyCycle.ofDay(day).getEarthBranch().getOpposite();
  if (against.equals(year.getEarthBranch())) return "生肖";
  return against.equals(own.getEarthBranch()) ? "日柱" : undefined;
}

/** A day on which nobody should do anything, and one that suits nothing but what it names. */
const BAD = "诸事不宜";
const NOTHING_ELSE = "馀事勿取";

/** How a day is for something, the best first. */
const OMENS = ["good", "open", "mixed", "clashing", "left", "warned", "bad"] as const;

/** Whether another day is better. */
const isHard = (omen: (typeof OMENS)[number]): boolean => OMENS.indexOf(omen) >= OMENS.indexOf("clashing");

function omenOf(day: number, { yi }: Undertaking, person: Person): (typeof OMENS)[number] {
  const almanac = almanacYiJi(day);
  const [isGood, isWarned] = [almanac.yi, almanac.ji].map((words) => yi.some((word) => words.includes(word)));
  if (almanac.ji.includes(BAD)) return "bad";
  if (isWarned && !isGood) return "warned";
  if (clashOf(day, person)) return "clashing";
  if (isGood) return isWarned ? "mixed" : "good";
  return almanac.yi.includes(NOTHING_ELSE) ? "left" : "open";
}

const suits = (...asked: Parameters<typeof omenOf>): boolean => omenOf(...asked) === "good" && !isForFamily(asked[0]);

/** So many good days are named. */
const NAMED = 5;

/** How the days are called that are looked through. */
function nameOf({ time, now }: Talk): string {
  const inYear = (year: number) => (year > yearAt(now) ? `${year}年` : "");
  if (time?.unit === "month") return `${inYear(time.year)}${time.month}月`;
  if (time?.unit === "year" || time?.unit === "months") return `${time.year}年`;
  if (time?.unit !== "days") return "往后三十天";
  const { from, to } = time;
  const today = dayAt(now);
  const nextMonday = today + 7 - modulo(today, 7);
  const stretches = [
    ["往后三十天", today, today + DAYS_AHEAD],
    ["这周", today, nextMonday],
    ["下周", nextMonday, nextMonday + 7],
  ] as const;
  const [name] = stretches.find(([, first, next]) => from === first && to === next - 1) ?? [
    `${inYear(fromDayNumber(from)[0])}${date(from)}到${date(to)}`,
  ];
  return name + (time.isWeekend ? "的周末" : "");
}

/** By which days are compared, as `dayFortune` has it, without its texts. */
function scoreOn(day: number, person: Person): number {
  const pillars = SixtyCycleDay.fromSolarDay(SolarDay.fromDayNumber(day));
  return scoreOf(person, pillars.getSixtyCycle(), pillars.getMonth(), "运势");
}

/** The days that suit something, the best first: with a day off and a working day, if there are. Today is short notice. */
function suitableDays({ question, person, time, now }: Talk, undertaking: Undertaking): readonly number[] {
  const today = dayAt(now);
  const against = animalsIn(question);
  const [best, ...others] = daysIn(time, today)
    .filter((day) => day >= today && suits(day, undertaking, person) && !against.includes(animalAgainst(day)))
    .map((day) => ({ day, score: scoreOn(day, person) }))
    .sort(
      (one, other) =>
        Number(one.day === today) - Number(other.day === today) ||
        (undertaking.name === BURIAL ? one.day - other.day : other.score - one.score),
    )
    .map(({ day }) => day);
  if (best === undefined) return [];
  const instead = others.find((day) => day !== today && isDayOff(day) !== isDayOff(best)) ?? best;
  return [...new Set([best, instead, ...others])].slice(0, NAMED);
}

/** The one that was called the best when somebody asked for a day. */
export function dayChosen(talk: Talk): number | undefined {
  const { matter = "", time, orTime } = talk;
  const yi = (undertakings as Readonly<Record<string, readonly string[]>>)[matter];
  const feast = matter === "扫墓祭祀" ? graveFeast(talk) : undefined;
  if (feast !== undefined) return feast;
  const undertaking = yi ? { name: matter, yi } : ANYTHING;
  const isOfTwo = time?.unit === "day" && orTime?.unit === "day";
  return (isOfTwo ? betterFirst([time.day, orTime.day], undertaking, talk) : suitableDays(talk, undertaking))[0];
}

/** So many days ahead a model is told of. */
const TOLD_AHEAD = 60;

/** The best days of the coming weeks for each of these: 搬家1月5日（周二）冲虎、2月20日（周六）冲鼠 */
export function suitedAhead(talk: Talk, names: readonly (keyof typeof undertakings)[]): string[] {
  const from = dayAt(talk.now);
  const time = { unit: "days", from, to: from + TOLD_AHEAD - 1 } as const;
  return names.map((name) => {
    const days = suitableDays({ ...talk, time }, { name, yi: undertakings[name] }).slice(0, 3);
    return name + (inOrder(days).map(withClash).join("、") || "没有");
  });
}

/** The traditional feasts of a year from today on: 春节2月6日（周六） */
export const feastsAhead = ({ now }: Talk): string[] =>
  Array.from({ length: 365 }, (_, i) => dayAt(now) + i).flatMap((day) => {
    const feast = feastOn(day);
    return feast ? [feast + dated(day)] : [];
  });

/** 1月2日（周六）运势顺，宜祭祖，忌出门和搬家，首选午时（11点至13点），冲猪 */
export function dayInShort({ person, now }: Talk, day: number): string {
  const { yi, ji } = almanacYiJi(day);
  const { isGood, isHard } = dayFortune(day, person.self);
  const hour = ji.includes(BAD) ? "" : bestHour(day, person.self, now);
  const clash = clashOf(day, person);
  const avoided = inWords(ji);
  return [
    `${dated(day)}${person.isOver ? "" : `运势${isGood ? "顺" : isHard ? "累" : "平"}`}`,
    `宜${inWords(yi) || "平常过"}`,
    avoided && `忌${avoided}`,
    hour && `首选${hour}`,
    `冲${animalAgainst(day)}${clash ? `，正是命主的${clash}` : ""}`,
  ]
    .filter(Boolean)
    .join("，");
}

/** 别说那么多，就说一个 */
const WANTS_ONE = /[就只][说要给选挑定]我?一[个天]|[给你]定一[个天]|一个就[行够好]/;

/** The best days for something. */
function daysFor(talk: Talk, undertaking: Undertaking): Found {
  const { person } = talk;
  const { name, yi } = undertaking;
  const days = suitableDays(talk, undertaking);
  const [best] = days;
  const isGood = best !== undefined && dayFortune(best, person.self).isGood;
  if (best !== undefined && WANTS_ONE.test(talk.question))
    return { ...oneDay(talk, best, undertaking), lead: `就选${dated(best)}。` };
  const when = nameOf(talk);
  const [year, , own] = person.chart.pillars;
  return {
    ...(best === undefined
      ? noneIn(talk, when, undertaking)
      : among(days, best, `${when}适合${name}`, isGood, dayAt(talk.now))),
    steps: [
      `看的是${when}黄历宜${yi.join("、")}的日子。`,
      `去掉冲您生肖${year.getEarthBranch().getZodiac()}和日柱${own}的。`,
    ],
    facts: [`${when}适合${name}：${inOrder(days).map(withClash).join("、") || "没有"}`],
  };
}

const inOrder = (days: readonly number[]) => days.toSorted((one, other) => one - other);

function among(days: readonly number[], best: number, suitable: string, isGood: boolean, today: number): Found {
  const instead = days.find((day) => day !== today && isDayOff(day) !== isDayOff(best));
  const isOnlyOne = days.length === 1;
  return {
    lead: `${suitable}的${isOnlyOne ? `只有${dated(best)}` : `有${listed(inOrder(days).map(date))}`}。`,
    rest: [
      isOnlyOne
        ? "那天也不冲您的生肖和日柱。"
        : isGood
          ? `其中${dated(best)}最合您的八字。`
          : `要从中挑一天，就选${dated(best)}。`,
      instead ? `要挑${isDayOff(instead) ? "休息日" : "工作日"}，选${dated(instead)}。` : "",
      "日子定了就别反复改，方便最要紧。",
    ],
    questions: [`${date(best)}的吉时是几点？`],
  };
}

/** Names the one day that nothing speaks against, and the next good one. */
function noneIn({ person, time, now }: Talk, when: string, undertaking: Undertaking): Found {
  const today = dayAt(now);
  const days = daysIn(time, today).filter((day) => day >= today);
  const open = days.find((day) => omenOf(day, undertaking, person) === "open");
  const next = nextFor(undertaking, Math.max(today, days.at(-1) ?? today), person);
  return {
    lead: `${when}里没有特别合适${undertaking.name}的日子。`,
    rest: [
      open ? `要在里面挑，${dated(open)}没有忌讳。` : "",
      next ? `往后最近的合适日子是${dated(next)}。` : "",
      "黄历只是个参考：家人都有空、天气好、手头不赶，哪天都行。",
    ],
  };
}

/** The first good day after another one, if it comes soon. */
const nextFor = (undertaking: Undertaking, day: number, person: Person): number | undefined =>
  daysIn(undefined, day + 1).find((each) => suits(each, undertaking, person));

/** Whether one day suits something, and what to do about it. */
function oneDay(talk: Talk, day: number, undertaking: Undertaking): Found {
  const { person, now } = talk;
  const { yi, ji } = almanacYiJi(day);
  const [lead, ...rest] = judged(talk, day, undertaking);
  return {
    lead: datedFrom(talk, day) + lead,
    rest: day < dayAt(now) ? ["已经过去的日子，不用放在心上。"] : rest,
    steps: [
      `${SixtyCycle.ofDay(day)}日，宜${yi.slice(0, 8).join("、")}；忌${ji.slice(0, 8).join("、") || "无"}。`,
      clashTold(day, person),
    ],
    facts: [`${dated(day)}宜${yi.join("、")}；忌${ji.join("、")}`, `${date(day)}${[lead, ...rest].join("")}`],
    questions: [`${date(day)}的吉时是几点？`],
  };
}

const animalAgainst = (day: number) => SixtyCycle.ofDay(day).getEarthBranch().getOpposite().getZodiac().getName();
/** 1月5日（周二）冲虎: somebody else may come along. */
const withClash = (day: number) => `${dated(day)}冲${animalAgainst(day)}`;

/** 1月5日冲虎，不冲您的生肖和日柱。 */
function clashTold(day: number, person: Person): string {
  const clash = clashOf(day, person);
  return `${date(day)}冲${animalAgainst(day)}，${clash ? `和您的${clash}相冲` : "不冲您的生肖和日柱"}。`;
}

/** Of a bride or a mother whose animal is named it is told, not of the member. */
function clashWith(question: string, day: number): string | undefined {
  const named = animalsIn(question);
  const against = animalAgainst(day);
  if (named.length === 0) return undefined;
  const told = named.includes(against) ? `属${against}的人讲究避开这一天` : `不冲${inAnimals(named)}的人`;
  return `${date(day)}冲${against}，${told}。`;
}

/** 1月5日冲虎和1月6日冲兔 */
const clashesOn = (days: readonly number[]) => listed(days.map((day) => `${date(day)}冲${animalAgainst(day)}`));
const inAnimals = (animals: readonly string[]) => listed(animals.map((animal) => `属${animal}`));

/** 会不会冲到属鸡的 after a list of days asks about all of them. */
function clashAmong(talk: Talk, undertaking: Undertaking): Found | undefined {
  const { question, told } = talk;
  const animals = animalsIn(question);
  if (!question.includes("冲") && animals.length === 0) return undefined;
  const found = daysFor({ ...talk, question: "" }, undertaking);
  if (isNewIn(told, inOne(found.lead))) return undefined;
  const days = suitableDays({ ...talk, question: "" }, undertaking);
  const clashing = days.filter((day) => animals.includes(animalAgainst(day)));
  const [best] = days.filter((day) => !clashing.includes(day));
  if (animals.length === 0)
    return ledBy("这几天都不冲您的生肖和日柱。", { ...found, lead: "别人冲不冲，说一声属什么，我再看。" });
  if (clashing.length === 0) return ledBy(`这几天都不冲${inAnimals(animals)}的人。`, found);
  return {
    ...found,
    lead: `${clashesOn(inOrder(clashing))}${best === undefined ? "" : "，别的几天不冲"}。`,
    rest: [`${inAnimals(animals)}的人也到场的话，${best === undefined ? "另挑一天" : `选${dated(best)}`}。`],
  };
}

function judged({ person, now }: Talk, day: number, undertaking: Undertaking): readonly string[] {
  const { name, yi } = undertaking;
  const almanac = almanacYiJi(day);
  const [good, bad] = [almanac.yi, almanac.ji].map((words) => listed(yi.filter((word) => words.includes(word))));
  const next = nextFor(undertaking, day, person);
  const better = next ? `往后最近的合适日子是${dated(next)}。` : "";
  const wish = next ? `想挑更合适的，是${dated(next)}。` : "";
  const anyway = "改不了日子也不要紧，多留一点时间。";
  const hour = bestHour(day, person.self, now);
  switch (omenOf(day, undertaking, person)) {
    case "good":
      return [
        `适合${name}，黄历上写着宜${good}${hour && `，时间首选${hour}`}。`,
        isDayOff(day) && name === "领证结婚" ? "民政局休息日多半不办公，要领证先打电话问好。" : "",
        day > dayAt(now) ? "东西提前一天备好，当天就不慌。" : "",
      ];
    case "bad":
      return [`不太适合${name}，黄历上说${BAD}。`, better, anyway];
    case "warned":
      return [`不太适合${name}，黄历上忌${bad}。`, better, anyway];
    case "mixed":
      return [`可以${name}，黄历上宜${good}，只是忌${bad}。`, wish];
    case "left": {
      const only = listed(almanac.yi.filter((word) => word !== NOTHING_ELSE));
      return [`不太适合${name}，黄历上只宜${only}，别的事不取。`, better, anyway];
    }
    case "clashing":
      return [`和您的${clashOf(day, person)}相冲，${name}最好换一天。`, better, anyway];
    case "open":
      return [`可以${name}，黄历没说宜，也没说忌。`, wish, "当天没有别的忌讳，放心去。"];
  }
}

function betterFirst(
  days: readonly number[],
  undertaking: Undertaking,
  { person, question }: Pick<Talk, "person" | "question">,
): readonly number[] {
  const against = animalsIn(question);
  const rankOf = (day: number) =>
    against.includes(animalAgainst(day)) ? OMENS.length : OMENS.indexOf(omenOf(day, undertaking, person));
  return days.toSorted((one, other) => rankOf(one) - rankOf(other) || scoreOn(other, person) - scoreOn(one, person));
}

/** Which one is better, what speaks for it, then how the other one stands. */
function betterOf(talk: Talk, days: readonly [number, number], undertaking: Undertaking): Found {
  const sorted = betterFirst(days, undertaking, talk);
  const [better, worse] = sorted.map((day) => oneDay(talk, day, undertaking)) as [Found, Found];
  const [omen, other] = sorted.map((day) => omenOf(day, undertaking, talk.person));
  const isFine = omen === "good" || omen === "open";
  const clashing = sorted.filter((day) => animalsIn(talk.question).includes(animalAgainst(day)));
  const clashes = clashing.length > 0 ? `，${clashesOn(clashing)}` : isFine && omen === other ? "，不过两天都行" : "";
  const verdict =
    clashing.length > 1 ? `${clashesOn(clashing)}，另挑一天更好。` : `${date(sorted[0] ?? days[0])}更好${clashes}。`;
  return {
    ...ledBy(isFine || clashing.length > 1 ? verdict : "", {
      ...better,
      rest: [...(better.rest ?? []), inOne(worse.lead)],
    }),
    facts: [verdict, ...(better.facts ?? []), ...(worse.facts ?? [])],
  };
}

/** What the almanac means today; the rest has no use any more. */
const inWords = (words: readonly string[]): string =>
  listed(words.flatMap((word) => (phrases.almanac as Readonly<Record<string, string>>)[word] ?? []).slice(0, 5));

/** What the almanac says of a day, which is named so. */
function dayInAll(talk: Talk, day: number, name = datedFrom(talk, day)): Found {
  const { person, now } = talk;
  const { yi, ji } = almanacYiJi(day);
  const { encounters } = dayFortune(day, person.self);
  const avoided = inWords(ji);
  const hour = ji.includes(BAD) ? "" : bestHour(day, person.self, now);
  return {
    lead: `${name}宜${inWords(yi) || "平常过"}，${avoided ? `忌${avoided}` : "没有特别要忌的"}${hour && `；办事首选${hour}`}。`,
    rest: [
      clashTold(day, person),
      clashOf(day, person) ? "大事可以让一让。" : "",
      avoided ? "忌的事真要做也不碍事，多留点时间就行。" : "",
    ],
    steps: [
      `${SixtyCycle.ofDay(day)}日，黄历宜${yi.slice(0, 8).join("、")}。`,
      encounters.length > 0 ? `这一天${encounters.join("、")}。` : "不冲您的四柱。",
    ],
    facts: [`${date(day)}宜${yi.join("、")}；忌${ji.join("、")}`, clashTold(day, person)],
    questions: [`${date(day)}的吉时是几点？`],
  };
}
