/*
 * Turns a single year, month or day into an answer about one part of life. atMoment has the time
 * scored by momentOf, then either passes a which-month question on to monthsIn or joins short
 * sentences into one answer, where an empty string stands for whatever does not apply. The opening
 * comes from compared when the question sets two times against each other, and from lead
 * otherwise. The month helpers rank the scores that monthsOf gives for a year. Nothing is kept
 * between calls.
 */
import { timeOfMinute } from "#engines/bazi/index.ts";
import { timeIn } from "../../chat/timeIn.ts";
import { bestHour } from "../../energy/bestHour.ts";
import { godsOf } from "../../explain/godsOf.ts";
import { happening } from "../../explain/wordings.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import {
  isLower,
  isUpper,
  type Moment,
  momentOf,
  monthsOf,
  type ScoredYear,
  type Single,
  type Subject,
  yearAt,
  yearsOf,
} from "../moments.ts";
import type { Person } from "../Person.ts";
import { hasBlossom, partnerReason, pillarStep, reasonOf, selfStep } from "../reasons.ts";
import { bold, type Found, listed, type Talk, unsaid, wordingOf } from "../Talk.ts";
import { sentenceAlways, sentenceAt, standing } from "./matter.ts";
import {
  betterYears,
  beyondLife,
  CALLED,
  factsOfYear,
  laterThan,
  luckNote,
  nameOf,
  ruleOf,
  signed,
} from "./wordings.ts";

/** What a year, a month or a day holds for a part of life. */
export function atMoment(talk: Talk, time: Single, subject: Subject): Found {
  const { person, told, question, now } = talk;
  const moment = momentOf(person, time, subject, now);
  if (!moment) return beyondLife(talk);
  const { unit, name, pillar, year } = moment;
  const isYear = unit === "year";
  // This has to come before the test for 哪 below, which would also match 哪个月 and look for a second
  // time to compare. The check for a year lets 三月和四月哪个月好 pass on to that comparison, since its
  // time is a month.
  if (isYear && /哪.{0,2}月|几月/.test(question)) return monthsIn(talk, year, subject);
  const other = /哪|还是/.test(question) ? otherMoment(talk, time, subject) : undefined;
  // Of two it is told why the better one is better.
  const shown = other && other.score > moment.score ? other : moment;

  const called = year.year === yearAt(now) ? "今年" : `${year.year}年`;
  // A time that already stands high needs no better year beside it. Otherwise the first of the
  // better years becomes a follow-up question, which is offered for years alone.
  const better = isUpper(shown.place) ? [] : betterYears(person, shown.year, subject).slice(0, 1);
  return {
    answer: [
      other ? compared(moment, other) : lead(talk, moment, subject),
      subject === "感情" ? partnerReason(shown.pillar, person) : "",
      unit === "day" && subject === "运势"
        ? ofDay(moment, person)
        : unsaid(
            told,
            reasonOf(shown, subject, person),
            isYear && subject !== "运势" ? bestMonth(person, shown.year.year, subject) : "",
          ),
      isYear && subject === "运势" ? monthsInShort(person, shown.year.year) : "",
      talk.matter || subject === "运势" || ASKS_FOR_ADVICE.test(question) ? "" : adviceFor(shown, subject, told),
      laterThan(talk, shown, subject),
    ].join(""),
    steps: [
      `问的是${name}（${pillar}）的${CALLED[subject]}。`,
      selfStep(person),
      pillarStep(pillar, person),
      ...(isYear ? [`${nameOf(year.period)}${year.luck}：${pillarStep(year.luck, person)}`] : []),
      `${ruleOf(subject, person)}：${signed(moment.score)}。`,
    ],
    facts: factsOfYear(person, year, subject),
    questions: isYear ? [`${called}哪几个月顺？`, ...better.map((each) => `${each}年怎么样？`)] : [],
  };
}

/**
 * When this matches, atMoment leaves out its closing advice, because lead can open with that same
 * advice and it would be said twice.
 */
const ASKS_FOR_ADVICE = /怎么办|化解/;

/** What a day brings, as other pages say it too. */
const ofDay = ({ pillar }: Moment, { self }: Person) =>
  `一句提醒：${happening(pillar, godsOf(pillar, self)[0]).replaceAll("你", "您")}最顺手的时段是${bestHour(pillar, self)}。`;

/** The first sentences: what was asked, then how the time stands. */
function lead(talk: Talk, moment: Moment, subject: Subject): string {
  const { person, told, question } = talk;
  const { unit, place, year } = moment;
  const stands = `${standing(moment, subject, told)}${unit === "year" ? luckNote(year, told) : ""}。`;
  // The checks below go from the most specific answer to the most general, and the first that fits
  // wins: blossom in a year, a sentence for the matter at such a time, advice, comfort, and last
  // the plain standing. Either of these two may be empty.
  const [fitting, always] = [sentenceAt(talk, place), sentenceAlways(talk)];
  if (/桃花/.test(question) && unit === "year") return `${bold(blossomIn(person, year))} ${fitting || always}${stands}`;
  if (fitting) return `${bold(fitting)} ${stands}`;
  if (ASKS_FOR_ADVICE.test(question)) return `${bold(always || adviceFor(moment, subject, told))} ${stands}`;
  // A complaint is met with a sentence of sympathy before the standing. Any place that is not low
  // counts as fine, the middle included.
  if (/倒霉|苦|累|压力|不顺|不行/.test(question)) {
    const felt = phrases.felt[isLower(place) ? "hard" : "fine"];
    return `${bold(wordingOf(felt, told) + stands)} `;
  }
  return `${bold(stands)} ${always}`;
}

/**
 * Folds the finer places into the three keys of the phrases: upper ones read good, lower ones
 * hard, and what is neither reads middle.
 */
const adviceFor = ({ place }: Moment, subject: Subject, told: string) =>
  wordingOf(phrases.advice[subject][isUpper(place) ? "good" : isLower(place) ? "hard" : "middle"], told);

/** The second one of 三月和四月哪个月好. */
function otherMoment({ question, person, now }: Talk, time: Single, subject: Subject): Moment | undefined {
  // 三月和四月哪个月好 splits into 三月 and 四月哪个月好, and the second piece is searched for a time. A third
  // piece would be ignored, and without a separator the text is empty.
  const [, rest = ""] = question.split(/和|还是|跟/);
  const other = timeIn(rest, now, person.luck.periods[0]?.startYear ?? 0);
  // Only times of the same unit are compared, so a month is not weighed against a year. The cast
  // rests on this check, as time is a Single already.
  return other?.unit === time.unit ? momentOf(person, other as Single, subject, now) : undefined;
}

function compared(one: Moment, other: Moment): string {
  // Equal scores name no winner, and atMoment then goes on with the first time. With scores of 2
  // and 5 the second is called better, and the reason given is also the second one's.
  if (one.score === other.score) return `${bold(`${one.name}和${other.name}差不多，哪个方便就选哪个。`)} `;
  const [better, worse] = one.score > other.score ? [one, other] : [other, one];
  return `${bold(`${better.name}更顺，${worse.name}要慢一些。`)} `;
}

function blossomIn(person: Person, { year, pillar }: ScoredYear): string {
  if (hasBlossom(pillar, person)) return `有，${year}年带桃花，认识人的机会多。`;
  // Takes the first later year in the list that has the blossom. If there is none, the sentence
  // just says that this year has none.
  const next = yearsOf(person, "感情").find((each) => each.year > year && hasBlossom(each.pillar, person));
  return next ? `${year}年不带桃花，下一个桃花年是${next.year}年。` : `${year}年不带桃花。`;
}

/** 一年里最顺的一段从12月7日起，约一个月。 */
function bestMonth(person: Person, year: number, subject: Subject): string {
  const months = monthsOf(person, year, subject);
  // The strict comparison keeps the earlier of two months with equal scores. Without a starting
  // value, reduce throws on an empty list, so monthsOf must return at least one month.
  const best = months.reduce((one, other) => (other.score > one.score ? other : one));
  // The months counted to a year can begin after its last calendar day. If the best one for 2027
  // starts on 5 January 2028, it reads 次年1月5日.
  const { year: inYear, month, day } = timeOfMinute(best.start);
  return `一年里最顺的一段从${inYear > year ? "次年" : ""}${month}月${day}日起，约一个月。`;
}

/** The two months with the highest and the two with the lowest scores. */
function extremesOf(person: Person, year: number, subject: Subject) {
  const months = monthsOf(person, year, subject);
  // Sorting a copy leaves months in its own order, which namesOf and the list of scores in
  // monthsIn rely on.
  const ranked = months.toSorted((one, other) => other.score - one.score);
  // Filters months rather than the ranked slice, so names come in the order of the year and not of
  // their scores. The match is by identity, so some must hold the very objects from months.
  const namesOf = (some: typeof months) =>
    listed(months.filter((month) => some.includes(month)).map(({ name }) => name));
  return {
    months,
    top: ranked[0] as (typeof months)[number],
    best: namesOf(ranked.slice(0, 2)),
    worst: namesOf(ranked.slice(-2)),
  };
}

function monthsInShort(person: Person, year: number): string {
  const { best, worst } = extremesOf(person, year, "运势");
  return `一年里${best}最顺，${worst}宜放慢些。`;
}

/** Which months of a year are good. */
function monthsIn({ person, told }: Talk, year: ScoredYear, subject: Subject): Found {
  // The reason is asked for with the place set to good, whatever the year is like, because it
  // explains the month with the highest score.
  const { months, top, best, worst } = extremesOf(person, year.year, subject);
  return {
    answer: [
      bold(`${year.year}年的${CALLED[subject]}，${best}最顺，${worst}要慢一点。`),
      ` ${reasonOf({ pillar: top.pillar, unit: "month", place: "good" }, subject, person)}`,
      wordingOf(phrases.advice[subject].good, told),
      "月份从每月六七日的节气算起。",
    ].join(""),
    steps: [
      `问的是${year.year}年（${year.pillar}）的十二个月。`,
      selfStep(person),
      `从立春起，每月得分：${months.map(({ score }) => signed(score)).join("、")}。`,
    ],
    facts: factsOfYear(person, year, subject),
  };
}
