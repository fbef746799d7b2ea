import { fromDayNumber, toDayNumber } from "#engines/civilCalendar/index.ts";
import { almanacYiJi, dayFortune } from "#engines/days/index.ts";
import { SixtyCycle, SolarDay } from "#engines/kairal/index.ts";
import { modulo } from "#engines/modulo.ts";
import { asksForDate } from "../../chat/timeIn.ts";
import { bestHour } from "../../energy/bestHour.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import undertakings from "../data/undertakings.json" with { type: "json" };
import { dayAt } from "../moments.ts";
import type { Person } from "../Person.ts";
import { bold, type Found, listed, type Talk } from "../Talk.ts";

/** Something that people choose a day for, with the words of the almanac that recommend it. */
interface Undertaking {
  readonly name: string;
  readonly yi: readonly string[];
}

const known: readonly Undertaking[] = Object.entries(undertakings).map(([name, { yi }]) => ({ name, yi }));

/** 1月5日 */
export function date(day: number): string {
  const [, month, date] = fromDayNumber(day);
  return `${month}月${date}日`;
}
/** 1月5日（周二） */
const dated = (day: number) => `${date(day)}（周${"一二三四五六日".charAt(modulo(day, 7))}）`;
const isWeekend = (day: number) => modulo(day, 7) >= 5;

/** Whether a day clashes with the day of a birth. */
const clashes = (day: number, { chart }: Person) =>
  SixtyCycle.ofDay(day).getEarthBranch().getOpposite().equals(chart.pillars[2].getEarthBranch());

/** A day on which nobody should do anything. */
const BAD = "诸事不宜";

const suits = (day: number, { yi }: Undertaking, person: Person): boolean => {
  const almanac = almanacYiJi(day);
  return yi.some((word) => almanac.yi.includes(word)) && !almanac.ji.includes(BAD) && !clashes(day, person);
};

/** So many days are looked through when nobody says which, and so many are named. */
const AHEAD = 30;
const NAMED = 5;

const daysFrom = (first: number, number: number) => Array.from({ length: number }, (_, i) => first + i);

/** Meets and papers, when nobody says for what. */
const ANYTHING: Undertaking = { name: "办事", yi: ["会亲友", "交易", "立券", "出行"] };

const WHICH = /哪天|哪一天|哪几天|什么日子/;

/** 下周, but not 下周五. */
const WEEK = /[这本下]个?(周|星期)(?![一二三四五六日天末])/;

/** The rest of the week or the month that is asked for, else the next thirty days. */
function daysAsked({ time, question, now }: Talk): readonly number[] {
  const today = dayAt(now);
  const toSunday = 7 - modulo(today, 7);
  if (/下个?(周|星期)/.test(question)) return daysFrom(today + toSunday, 7);
  if (/[这本]个?(周|星期)/.test(question)) return daysFrom(today, toSunday);
  if (time?.unit !== "month") return daysFrom(today, AHEAD);
  const first = toDayNumber(time.year, time.month, 1);
  const next = time.month === 12 ? toDayNumber(time.year + 1, 1, 1) : toDayNumber(time.year, time.month + 1, 1);
  const start = today > first && today < next ? today : first;
  return daysFrom(start, next - start);
}

/** The single day that a question is about: by its date, or by that of the moon. */
function dayAsked(talk: Talk): number | undefined {
  if (talk.time?.unit === "day" && !WHICH.test(talk.question) && !WEEK.test(talk.question)) return talk.time.day;
  const [lunar] = /初[一二三四五六七八九十]|十五/.exec(talk.question) ?? [];
  if (!lunar) return undefined;
  return daysAsked(talk).find((day) => SolarDay.fromDayNumber(day).getLunarDay().getName() === lunar);
}

export function chooseDay(talk: Talk): Found {
  if (talk.time?.unit === "day" && asksForDate(talk.question)) {
    const { answer, ...found } = dayInAll(talk, talk.time.day);
    return {
      ...found,
      answer: `${bold(`是${dated(talk.time.day)}。`)} ${answer?.replaceAll("**", "").replace(dated(talk.time.day), "这天")}`,
    };
  }
  const named = known.find(({ name }) => name === talk.matter);
  const undertaking = named ?? (WHICH.test(talk.question) ? ANYTHING : undefined);
  const day = dayAsked(talk);
  if (!undertaking) return dayInAll(talk, day ?? daysAsked(talk)[0] ?? dayAt(talk.now));
  return day === undefined ? daysFor(talk, undertaking) : oneDay(talk, day, undertaking);
}

/** The best days for something. */
function daysFor(talk: Talk, undertaking: Undertaking): Found {
  const { person, question, time } = talk;
  const { name, yi } = undertaking;
  const scored = daysAsked(talk)
    .filter((day) => suits(day, undertaking, person))
    .map((day) => ({ day, score: dayFortune(day, person.self).score }))
    .sort((one, other) => other.score - one.score)
    .slice(0, NAMED);
  const days = scored.map(({ day }) => day).sort((one, other) => one - other);
  const best = scored[0]?.day;
  const [week] = /[这本下]个?(周|星期)/.exec(question) ?? [];
  const when = time?.unit === "month" ? `${time.month}月` : (week ?? "往后三十天");
  const steps = [`看的是${when}黄历宜${yi.join("、")}的日子。`, `去掉和日柱${person.chart.pillars[2]}相冲的。`];
  const facts = [`${when}适合${name}：${days.map(date).join("、") || "没有"}`];
  if (best === undefined)
    return {
      answer: `${bold(`${when}里没有特别合适${name}的日子。`)} 黄历只是个参考：家人都有空、天气好、手头不赶，就是好日子。也可以换一个月问问。`,
      steps,
      facts,
    };
  const weekend = isWeekend(best) ? undefined : days.find(isWeekend);
  return {
    answer: [
      bold(`${when}适合${name}的${days.length > 1 ? `有${listed(days.map(date))}` : `只有${dated(best)}`}。`),
      days.length > 1 ? ` 其中${dated(best)}最合您的八字。` : " 那天和您的八字也不冲。",
      weekend ? `要赶周末，选${dated(weekend)}。` : "",
      "日子定了就别反复改，方便最要紧。",
    ].join(""),
    steps,
    facts,
    questions: [`${date(best)}的吉时是几点？`],
  };
}

/** Whether one day suits something, and what to do about it. */
function oneDay({ person }: Talk, day: number, undertaking: Undertaking): Found {
  const { name, yi } = undertaking;
  const almanac = almanacYiJi(day);
  const praised = yi.filter((word) => almanac.yi.includes(word));
  const warned = almanac.ji.includes(BAD) ? [BAD] : yi.filter((word) => almanac.ji.includes(word));
  const next = daysFrom(day + 1, AHEAD).find((each) => suits(each, undertaking, person));
  const found = (lead: string, ...rest: string[]): Found => ({
    answer: `${bold(dated(day) + lead)} ${rest.join("")}`,
    steps: [
      `${SixtyCycle.ofDay(day)}日，宜${almanac.yi.slice(0, 8).join("、")}。`,
      clashes(day, person) ? "日支与您的日柱相冲。" : "与您的日柱不冲。",
    ],
    facts: [`${dated(day)}宜${almanac.yi.join("、")}；忌${almanac.ji.join("、")}`],
    questions: [`${date(day)}的吉时是几点？`],
  });

  if (suits(day, undertaking, person))
    return found(
      `适合${name}，黄历上写着宜${listed(praised)}。`,
      `当天最顺手的是${bestHour(SixtyCycle.ofDay(day), person.self)}。东西提前一天备好，当天就不慌。`,
    );
  const better = next ? `往后最近的合适日子是${dated(next)}。` : "";
  const anyway = "改不了日子也不要紧，多留一点时间。";
  if (warned.length > 0)
    return found(`不太适合${name}，黄历上${warned[0] === BAD ? "说" : "忌"}${listed(warned)}。`, better, anyway);
  if (clashes(day, person)) return found(`和您的日柱相冲，${name}最好换一天。`, better, anyway);
  return found(
    `可以${name}，黄历没说宜，也没说忌。`,
    next ? `想挑更合适的，是${dated(next)}。` : "",
    "当天没有别的忌讳，放心去。",
  );
}

/** What the almanac means today; the rest has no use any more. */
const inWords = (words: readonly string[]): string =>
  listed(words.flatMap((word) => (phrases.almanac as Readonly<Record<string, string>>)[word] ?? []).slice(0, 5));

function dayInAll({ person }: Talk, day: number): Found {
  const { yi, ji } = almanacYiJi(day);
  const { encounters } = dayFortune(day, person.self);
  return {
    answer: [
      bold(`${dated(day)}宜${inWords(yi) || "平常过"}，忌${inWords(ji) || "没有特别要避的"}。`),
      ` ${clashes(day, person) ? "这天和您的日柱相冲，大事可以让一让。" : "这天和您的八字不冲。"}`,
      `最顺手的时段是${bestHour(SixtyCycle.ofDay(day), person.self)}。`,
      "忌的事真要做也不碍事，多留点时间就行。",
    ].join(""),
    steps: [
      `${SixtyCycle.ofDay(day)}日，黄历宜${yi.slice(0, 8).join("、")}。`,
      encounters.length > 0 ? `这一天${encounters.join("、")}。` : "不冲您的四柱。",
    ],
    facts: [`${date(day)}宜${yi.join("、")}；忌${ji.join("、")}`],
    questions: ["今天的吉时是几点？"],
  };
}
