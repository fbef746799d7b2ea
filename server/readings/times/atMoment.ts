import { runningYear } from "#engines/bazi/index.ts";
import { godsOf } from "../../explain/godsOf.ts";
import { happening } from "../../explain/wordings.ts";
import { bestHour } from "../luckyHours.ts";
import { textAt, textFor, textOfCase } from "../matters.ts";
import { isLower, isUpper, type Moment, momentOf, monthsOf, type Single, type Subject, yearAt } from "../moments.ts";
import { isChild, type Person } from "../Person.ts";
import { partnerReason, pillarStep, reasonOf, selfStep } from "../reasons.ts";
import type { Found, Talk } from "../Talk.ts";
import { isNewIn, unsaid } from "../told.ts";
import { bestMonth } from "./amongMonths.ts";
import {
  adviceFor,
  betterYears,
  beyondLife,
  CALLED,
  canWait,
  factsOfYear,
  inShort,
  isStandingTold,
  laterThan,
  luckNote,
  nameOf,
  ruleOf,
  signed,
  standing,
} from "./wordings.ts";

/** What a year, a month or a day holds for a part of life, or which of two is better. */
export function atMoment(talk: Talk, time: Single, subject: Subject): Found {
  const { person, now } = talk;
  const moment = momentOf(person, time, subject, now);
  if (!moment) return beyondLife(talk);
  const { orTime } = talk;
  const other = orTime?.unit === time.unit ? momentOf(person, orTime as Single, subject, now) : undefined;
  // Of two it is told why the better one is better.
  const shown = other && other.score > moment.score ? other : moment;
  const [lead, more = ""] = other ? [compared(moment, other)] : standingOf(talk, moment, subject);
  const isPast = shown.year.year < yearAt(now);
  const advice = isPast || talk.matter || subject === "运势" ? "" : adviceFor(shown.place, subject, talk);
  return {
    lead,
    rest: [
      more,
      subject === "感情" ? partnerReason(shown.pillar, person) : "",
      ...reasonsFor(talk, shown, subject),
      advice === lead ? "" : advice,
      laterThan(talk, shown, subject),
    ],
    steps: stepsTo(moment, subject, person),
    facts: factsOfYear(person, moment.year, subject),
    questions: moment.unit === "year" ? questionsAfter(talk, moment, shown, subject) : [],
  };
}

/** How the time stands. Where there is a sentence for a matter at such a time, that one answers. */
function standingOf(talk: Talk, moment: Moment, subject: Subject): readonly [lead: string, more: string] {
  const { person, told, now } = talk;
  const { unit, place, year } = moment;
  const stands = `${standing(moment, subject, told)}${unit === "year" ? luckNote(year, told) : ""}。`;
  // Nobody needs advice for what is over.
  if (year.year < runningYear(now)) return [stands, ""];
  const [fitting, always] = [textAt(talk, place), textFor(talk)];
  const isTold = isStandingTold(moment, subject, told);
  const ofCase = textOfCase(talk);
  if (ofCase) return [ofCase, isTold ? fitting : `${stands.slice(0, -1)}${fitting ? `：${fitting}` : "。"}`];
  // Whoever has heard what to do at such a time hears what helps at any.
  if (fitting) return [unsaid(told, fitting, always) || fitting, isTold ? "" : stands];
  // Whoever has heard why it stands so asks what to do.
  const isKnown = !isNewIn(told, reasonOf(moment, subject, person, year.year));
  return isKnown ? [always || adviceFor(moment.place, subject, talk), stands] : [stands, always];
}

/** Why it stands so, and what else is known of it. */
function reasonsFor(talk: Talk, moment: Moment, subject: Subject): readonly string[] {
  const { person, told } = talk;
  const { unit, year, day } = moment;
  const isWhole = subject === "运势";
  if (day !== undefined && isWhole) return [ofDay(moment, person), hourOf(day, talk)];
  const instead = unit === "year" && !isWhole ? bestMonth(person, year.year, subject) : "";
  return [
    unsaid(told, reasonOf(moment, subject, person, year.year), instead),
    unit === "year" && isWhole ? `一年里${inShort(monthsOf(person, year.year, subject))}。` : "",
  ];
}

/** What a day brings, as other pages say it too. */
function ofDay({ pillar, year }: Moment, person: Person): string {
  const [stem] = godsOf(pillar, person.self);
  const brings = isChild(person, year.year) ? happening(pillar, stem, "child") : `一句提醒：${happening(pillar, stem)}`;
  return brings.replaceAll("你", "您");
}

function hourOf(day: number, { person, now }: Talk): string {
  const hour = bestHour(day, person.self, now);
  return hour && `最顺手的时段是${hour}。`;
}

function compared(one: Moment, other: Moment): string {
  if (one.score === other.score) return `${one.name}和${other.name}差不多，哪个方便就选哪个。`;
  const [better, worse] = one.score > other.score ? [one, other] : [other, one];
  const both = `${one.name}和${other.name}都`;
  if (isUpper(worse.place)) return `${both}不错，${better.name}更顺。`;
  if (isLower(better.place)) return `${both}要多些耐心，比起来${better.name}轻松些。`;
  return `${better.name}更顺，${worse.name}要慢一些。`;
}

const stepsTo = ({ unit, name, pillar, year, score }: Moment, subject: Subject, person: Person): string[] => [
  `问的是${name}（${pillar}）的${CALLED[subject]}。`,
  selfStep(person),
  pillarStep(pillar, person),
  ...(unit === "year" ? [`${nameOf(year.period)}${year.luck}：${pillarStep(year.luck, person)}`] : []),
  `${ruleOf(subject, person)}：${signed(score)}。`,
];

function questionsAfter(talk: Talk, { year }: Moment, shown: Moment, subject: Subject): string[] {
  const { person, now } = talk;
  const [better] = isUpper(shown.place) || !canWait(talk) ? [] : betterYears(person, shown.year, subject);
  const called = year.year === yearAt(now) ? "今年" : `${year.year}年`;
  return [`${called}哪几个月顺？`, ...(better ? [`${better}年怎么样？`] : [])];
}
