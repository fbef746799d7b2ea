import { runningYear } from "#engines/bazi/index.ts";
import { type AskedTime, dayAt, yearAt } from "../../readings/moments.ts";
import type { About, Asked } from "../../readings/Talk.ts";
import { likeliest, type Place, type Possible, signsAround, signsIn } from "./choose.ts";
import { isOpen } from "./isOpen.ts";
import { learnt } from "./learnt.ts";
import { labelOf, signsOf } from "./signs.ts";
import { everywhere, type Times, timesIn } from "./timeIn.ts";
import { dateIn, timesToChoose } from "./timesToChoose.ts";

/** 9月10号到15号 and 三月还是四月 are named as one. */
const BETWEEN = /^(?:[到至和或跟~—-]|还是|或者)$/;
/** So is 下个月初八, but not 32岁 before 什么时候. */
const ANEW = /^(?:[今明后去前]年|什么时候|何时|多久|哪|周(?!末)|星期|礼拜)/;

function placesIn(question: string): readonly Place[] {
  const found = everywhere.flatMap((wording) =>
    [...question.matchAll(wording)].map(({ index, 0: words }): Place => [index, index + words.length]),
  );
  const places: Place[] = [];
  for (const [from, to] of found.filter(([from, to]) => from < to).sort(([one], [other]) => one - other)) {
    const [first, end] = places.at(-1) ?? [0, -1];
    const between = question.slice(end, from);
    // 正月人都在，初六行吗
    const isItsDay = /[正冬腊]月$/.test(question.slice(first, end)) && question.startsWith("初", from);
    const isNext = from <= end ? from < end || !ANEW.test(question.slice(from)) : end > 0 && BETWEEN.test(between);
    const isOne = isItsDay || isNext;
    if (isOne) places.pop();
    places.push(isOne ? [first, Math.max(to, end)] : [from, to]);
  }
  return places;
}

const without = (text: string, places: readonly Place[]): string =>
  places.reduceRight((left, [from, to]) => left.slice(0, from) + left.slice(to), text);

/** The time of the talk holds on while the talk does. */
function signsOfTalk(text: string, about: About, before: About, { unit }: AskedTime): string[] {
  const goesOn = about.topic !== before.topic ? "new" : about.matter !== before.matter ? "topic" : "matter";
  return [...signsIn("=", text), `=${unit} ${goesOn}`, `=${unit} ${labelOf(about)}`];
}

/** What is over was mostly only told. */
function signsOfTime(time: AskedTime, about: About, now: number): string[] {
  const years = time.unit === "year" ? Math.max(-3, Math.min(3, time.year - yearAt(now))) : 0;
  const ahead = time.unit === "day" ? Math.sign(time.day - dayAt(now)) : years;
  const label = labelOf(about);
  return [about.topic, label, `${time.unit} ${ahead}`, `${time.unit} ${label}`, `${time.unit} ${ahead} ${label}`].map(
    (kind) => `@${kind}`,
  );
}

/** A time that a question may ask about, and what speaks for it or against it. */
interface PossibleTime extends Times, Possible {
  /** That of the talk, if it holds on. */
  readonly kept?: AskedTime | undefined;
}

/** What was spoken of last. */
type Before = Pick<Asked, "topic" | "matter" | "time">;

/**
 * Before the lunar year begins 明年 is the one in which whoever was born in a year of its animal meets 太岁. But 那明年呢
 * after 今年犯太岁吗 is the next.
 */
function ofLunarYear(text: string, last: AskedTime | undefined, now: number): string {
  const present = yearAt(now);
  const isNext = last?.unit === "year" && last.year === present && isOpen(text);
  return runningYear(now) < present && !isNext ? text.replaceAll("明年", "今年") : text;
}

/** The times that a text names for what it is about. */
function timesNamed(text: string, about: About, before: Before | undefined, now: number, firstYear: number): Times {
  const { topic, matter } = about;
  const isSame = before?.topic === topic && before.matter === matter;
  const isDate = matter === "日期" && !isSame;
  if (isDate || (topic !== "择日" && topic !== "时辰")) {
    const named = timesIn(topic === "太岁" ? ofLunarYear(text, before?.time, now) : text, now, firstYear, before?.time);
    return (isDate || !named.time ? dateIn(text, now) : undefined) ?? named;
  }
  // 初八不行吗 and 初八几点好 after a day to move mean one for the same.
  const isForSame =
    before?.topic === "择日" && (topic === "时辰" || !matter || !before.matter || matter === before.matter);
  // Whoever asked for the luck of a year wants no day to move in all of it.
  const among = isForSame || before?.time?.unit !== "year" ? before?.time : undefined;
  return timesToChoose(text, now, firstYear, among, isForSame ? before.matter : undefined);
}

const WHICH_YEAR = /哪[一几些]?个?年/;

/** 五月太晚了 and 不是2028年 */
const TOO_LATE = /^[都就也可]*(?:太[早晚赶远久]|来不及|等不[及了])/;
/** A text without the times that it refuses, if it names another. */
function withoutRefused(text: string): string {
  const places = placesIn(text);
  const isRefused = ([from, to]: Place) => TOO_LATE.test(text.slice(to)) || /(?<!是)不是$/.test(text.slice(0, from));
  return places.every(isRefused) ? text : without(text, places.filter(isRefused));
}

/** 清明前后行不行, where a day is chosen */
const IS_FINE = /^(?:行|中|成|可以|合适)(?:不|吗|么|嘛)/;

/** All times that a question may ask about: those that it names, that of the talk, and none. */
export function timesPossible(
  question: string,
  about: About,
  before: Before | undefined,
  now: number,
  firstYear: number,
): readonly [...PossibleTime[], PossibleTime] {
  const text = withoutRefused(question);
  const readWithout = (others: readonly Place[]) => timesNamed(without(text, others), about, before, now, firstYear);
  const places = placesIn(text);
  const all = readWithout([]);
  const saysNothingElse = signsOf(without(text, places)).includes("^$");
  const [only, another] = places;
  const isChosen = about.topic === "择日" && only && !another && IS_FINE.test(text.slice(only[1]));
  // 今年还是明年结婚好 asks about both, and 那明年呢 and 哪年最顺 surely about that.
  const isWhichYear = all.time?.unit === "years" && WHICH_YEAR.test(text);
  if (all.orTime || isWhichYear || (all.time && (saysNothingElse || isChosen))) return [{ ...all, signs: [] }];
  const times = places.map((place) => readWithout(places.filter((other) => other !== place)).time);
  const named = times.flatMap((time, i) =>
    time ? [{ time, signs: [...signsAround(text, places, i), ...signsOfTime(time, about, now)] }] : [],
  );
  // 哪个月 and 初八 are of the time of the talk.
  const { time } = readWithout(places.filter((_, i) => times[i]));
  const last = time || text !== question ? undefined : before?.time;
  const besideIt = named.map(({ time }) => `=${last?.unit} beside ${time.unit}`);
  const ofTalk =
    before && last ? [{ time, kept: last, signs: [...signsOfTalk(text, about, before, last), ...besideIt] }] : [];
  return [...named, ...ofTalk, { time, signs: [] }];
}

/** The time that a question asks about, or that of the talk if it holds on. */
export function timeMeant(
  ...asked: Parameters<typeof timesPossible>
): Times & { readonly kept: AskedTime | undefined } {
  const { time, orTime, kept } = likeliest(timesPossible(...asked), learnt().times);
  return { time, orTime, kept };
}
