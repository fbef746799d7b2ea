import { minuteAt, runningYear, standOut } from "#engines/bazi/index.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { type AskedTime, isLower, type Moment, momentOf, monthsOf, YEARS_AHEAD, yearAt } from "../moments.ts";
import { reasonOf } from "../reasons.ts";
import { asksWhether, type Found, inOne, ledBy, listed, type Reading, type Readings, type Talk } from "../Talk.ts";
import { inDecade, nextChange, startOfLuck, tenYears } from "../times/decades.ts";
import { inTime } from "../times/inTime.ts";
import { adviceFor, standing } from "../times/wordings.ts";
import { inTurn } from "../told.ts";
import { whatToAdd } from "./elements.ts";

/** At the time that is asked about, or else at this one. */
const at =
  (elseAt: (now: number) => AskedTime): Reading =>
  (talk) =>
    inTime(talk, talk.time ?? elseAt(talk.now), "运势");

const THIS_DECADE = { unit: "decade", steps: 0 } as const;
/** 大运列一下, 每步大运都是什么 */
const ALL_STEPS = /列|所有|全部|每一?步|各步|第[一二三四五六七八]步/;

/** How things go in all. */
export const luck: Readings = {
  "": at(() => ({ unit: "decades" })),
  大运: (talk) => at(() => THIS_DECADE)(ALL_STEPS.test(talk.question) ? { ...talk, time: { unit: "decades" } } : talk),
  留意: cautions,
  转运: at((now) => ({ unit: "years", from: yearAt(now), to: yearAt(now) + YEARS_AHEAD - 1 })),
  倒霉: troubles,
  改运: remedies,
  起运: (talk) => ledBy(startOfLuck(talk.person), inDecade(talk, THIS_DECADE, "运势")),
  换运: (talk) => ledBy(nextChange(talk), tenYears(talk, THIS_DECADE, "运势")),
};

/** How the year, the month or the day stands that is asked about. */
const momentIn = ({ person, now }: Talk, time: AskedTime | undefined): Moment | undefined =>
  time?.unit === "year" || time?.unit === "month" || time?.unit === "day"
    ? momentOf(person, time, "运势", now)
    : undefined;

const IS_WARY = /注意|[小当]心|留[神意心]|防|提.?醒|忌|难|差|不[顺好]/;
const UNSEEN = "会碰上什么事，命盘看不出来，也没有人算得准。";

/** 哪个月要小心 and 今年要注意什么. Whether something will happen, good or bad, nobody can know. */
function cautions(talk: Talk): Found {
  const { question, now } = talk;
  const time = talk.time ?? { unit: "year", year: yearAt(now) };
  const found = inTime(talk, time, "运势");
  if (!IS_WARY.test(question)) return /什么|啥/.test(question) || asksWhether(question) ? ledBy(UNSEEN, found) : found;
  const moment = time.unit === "months" ? momentIn(talk, { ...time, unit: "year" }) : momentIn(talk, time);
  const isToCome = moment?.unit === "year" && moment.year.year >= runningYear(now);
  return isToCome ? { ...found, ...hardMonths(talk, moment) } : found;
}

/** Those that are still to come. Where a whole year is hard and none of them stands out, it is told as it is. */
function hardMonths(talk: Talk, moment: Moment): Partial<Found> {
  const { person, told, now } = talk;
  const { year } = moment.year;
  const ahead = monthsOf(person, year, "运势").filter(({ end }) => end > minuteAt(now));
  const { hard } = standOut(ahead, 2);
  const [first] = hard;
  if (!first && isLower(moment.place)) return {};
  const stands = `${standing(moment, "运势", told)}。`;
  if (!first) return { lead: "没有哪个月特别要留心，照常过就好。", rest: [stands, adviceFor("middle", "运势", talk)] };
  return {
    lead: `${year}年多留心${listed(hard.map(({ name }) => name))}，大的决定错开这时候。`,
    rest: [
      `${first.name}是${reasonOf({ ...first, unit: "month", place: "hard" }, "运势", person, year)}`,
      adviceFor("hard", "运势", talk),
      stands,
    ],
  };
}

/** 掉牙是不是家里要出事 is afraid of what may come. */
const FEARS = /[会要][^了]{0,3}(出.{0,2}事|倒霉)|灾|预兆|吉利/;

/** Whoever complains speaks of now, or of what has been. */
function troubles(talk: Talk): Found {
  const { told, now, question } = talk;
  const time = talk.time ?? { unit: "year", year: runningYear(now) };
  // 什么时候能好 wants to know of better ones.
  const isFarAhead = time.unit === "years" && time.to >= yearAt(now) + YEARS_AHEAD - 1;
  if (time.unit === "years") return inTime(talk, { isHard: !isFarAhead, ...time }, "运势");
  const { lead, ...found } = inTime(talk, time, "运势");
  const moment = momentIn(talk, time);
  const isHard = moment !== undefined && isLower(moment.place);
  // Nobody hears that such a fear is right.
  const isFelt = moment && moment.year.year <= yearAt(now) && !(isHard && FEARS.test(question));
  const felt = isFelt ? inTurn(phrases.felt[isHard ? "hard" : "fine"], told) : "";
  return { ...found, lead: felt + inOne(lead) };
}

/** What to do: as a time stands that is named, else as the birth wants it. */
function remedies(talk: Talk): Found {
  const moment = momentIn(talk, talk.time);
  return moment && talk.time
    ? ledBy(adviceFor(moment.place, "运势", talk), inTime(talk, talk.time, "运势"))
    : whatToAdd(talk);
}
