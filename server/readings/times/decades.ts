import { ageIn, type LuckPeriod, runningYear, standOut } from "#engines/bazi/index.ts";
import { textAt } from "../matters.ts";
import { type AskedTime, isLower, isUpper, type Place, placeOf, type Subject, yearsOf } from "../moments.ts";
import type { Person } from "../Person.ts";
import { pillarStep, reasonOf, selfStep } from "../reasons.ts";
import { type Found, ledBy, type Talk } from "../Talk.ts";
import { beyondLife, CALLED, inShort } from "./wordings.ts";

const STANDS: Readonly<Record<Place, string>> = {
  best: "是一生里最顺的一步",
  good: "在一生里算是顺的",
  middle: "不好不坏，稳着走就好",
  hard: "要比平常多费些力气",
  worst: "是一生里最费力的一步，慢慢走就好",
};

/** Good and hard years of ten even out: a third of their sum says as much as the score of a year. */
const SHARE = 1 / 3;

/** The ten years of luck, scored by their years as on the life curve, each with its place in the whole life. */
export const placedDecades = (person: Person, subject: Subject) => {
  const years = yearsOf(person, subject);
  const decades = person.luck.periods
    .filter(({ isSmall }) => !isSmall)
    .map((decade) => ({
      ...decade,
      score: SHARE * years.reduce((sum, { period, score }) => (period === decade ? sum + score : sum), 0),
    }));
  const scores = decades.map(({ score }) => score);
  return decades.map((decade) => ({ ...decade, place: placeOf(decade.score, scores) }));
};

type PlacedDecade = ReturnType<typeof placedDecades>[number];

/** The decades that are spoken of, the best first. */
export const bestFirst = (decades: readonly PlacedDecade[]): readonly PlacedDecade[] =>
  decades.slice(0, SPOKEN_OF).toSorted((one, other) => other.score - one.score);

/** So many are spoken of: nobody waits for the luck of their nineties. */
export const SPOKEN_OF = 8;
/** Nor does anybody wait longer than so many years. */
const AHEAD = 20;

/** 46到55岁 */
export const agesIn = ({ startYear, endYear }: PlacedDecade, { chart }: Person) =>
  `${ageIn(startYear, chart)}到${ageIn(endYear, chart)}岁`;

/** 46到55岁比现在更顺, where a life still has something to look forward to. */
export function aheadIn(decades: readonly PlacedDecade[], person: Person, present: number): string | undefined {
  const running = decades.find(({ startYear, endYear }) => startYear <= present && present <= endYear);
  if (isUpper(running?.place)) return "现在正走在高处";
  const next = decades
    .slice(0, SPOKEN_OF)
    .find(({ startYear, place }) => startYear > present && startYear <= present + AHEAD && isUpper(place));
  return running && next && `${agesIn(next, person)}比现在更顺`;
}

const factOf = ({ luck }: Person) =>
  `大运：${luck.periods.flatMap(({ pillar, startYear, isSmall }) => (isSmall ? [] : [`${startYear}年起${pillar}`])).join("，")}`;

type Decade = Omit<Extract<AskedTime, { unit: "decade" }>, "unit">;

/** The luck that runs and those after it; none when all are over. */
function periodsFrom({ person: { luck }, now }: Talk): readonly LuckPeriod[] {
  const present = luck.periods.findIndex(({ endYear }) => runningYear(now) <= endYear);
  return present < 0 ? [] : luck.periods.slice(present);
}

/** The ten years of luck that run, the next ones, or those that are named, and when luck changes. */
export function inDecade(talk: Talk, decade: Decade, subject: Subject): Found {
  const found = tenYears(talk, decade, subject);
  return decade.steps === 1 ? found : { ...found, rest: [...(found.rest ?? []), nextChange(talk)] };
}

/** What ten years of luck hold. */
export function tenYears(talk: Talk, { steps, pillar }: Decade, subject: Subject): Found {
  const { person } = talk;
  const ahead = periodsFrom(talk);
  const period = pillar
    ? person.luck.periods.find((each) => !each.isSmall && each.pillar.getName() === pillar)
    : ahead[steps];
  if (pillar && !period)
    return { lead: `您的大运里没有${pillar}这一步。`, rest: [`${factOf(person)}。`], facts: [factOf(person)] };
  if (!period || ahead.length === 0) return beyondLife(talk);
  if (period.isSmall) return beforeLuck(person, ahead[1]);

  const place = placedDecades(person, subject).find(({ startYear }) => startYear === period.startYear)?.place;
  return ofPeriod(talk, { ...period, place: place ?? "middle" }, pillar ? "" : steps ? "下一步是" : "现在走", subject);
}

type Placed = LuckPeriod & { readonly place: Place };

function ofPeriod(talk: Talk, { place, ...period }: Placed, which: string, subject: Subject): Found {
  const { person } = talk;
  const { luck, chart, record } = person;
  const { pillar, startYear, endYear } = period;
  const years = yearsOf(person, subject).filter(({ year }) => year >= startYear && year <= endYear);
  const [best] = standOut(years, 1).good;
  const called = subject === "运势" ? "" : CALLED[subject];
  return ledBy(textAt(talk, place), {
    lead: `${which}${pillar}大运（${startYear}到${endYear}年），${called}${STANDS[place]}。`,
    rest: [
      reasonOf({ pillar, unit: "decade", place }, subject, person, startYear),
      `十年里${inShort(years.map(({ year, score }) => ({ name: `${year}年`, score })))}。`,
    ],
    steps: [
      `从月柱${chart.pillars[1]}${luck.forward ? "顺" : "逆"}排大运。`,
      selfStep(person),
      `${pillar}：${pillarStep(pillar, person)}`,
      ...(record.hourUnknown ? [] : [`出生后${luck.qiYun}起运，${luck.jiaoYun}交接。`]),
    ],
    facts: [factOf(person)],
    questions: [`${(best ?? years.at(-1))?.year}年怎么样？`],
  });
}

/** 下一次换运在2036年，换成己丑大运。 Nothing where luck has not begun or is over. */
export function nextChange(talk: Talk): string {
  const [running, next] = periodsFrom(talk);
  return next && !running?.isSmall ? `下一次换运在${next.startYear}年，换成${next.pillar}大运。` : "";
}

/** At what age luck began. */
export function startOfLuck({ luck, chart }: Person): string {
  const first = luck.periods.find(({ isSmall }) => !isSmall);
  return first ? `${ageIn(first.startYear, chart)}岁（${first.startYear}年）起运，此后每十年换一步。` : "";
}

const beforeLuck = (person: Person, next: LuckPeriod | undefined): Found => ({
  lead: `大运还没有开始，${next?.startYear}年起走${next?.pillar}大运。`,
  rest: ["在那之前看每年的小运，不必急着论大势，吃好睡好、慢慢长大就是好运。"],
  steps: [selfStep(person)],
  facts: [factOf(person)],
});

const SHORT: Readonly<Record<Place, string>> = { best: "最顺", good: "顺", middle: "平", hard: "缓", worst: "累" };

/** A whole life, ten years at a time. */
export function wholeLife({ person, now }: Talk): Found {
  const decades = placedDecades(person, "运势").slice(0, SPOKEN_OF);
  const [best, ...others] = bestFirst(decades);
  const hardest = others.at(-1);
  const named = (decade: PlacedDecade | undefined) => (decade ? agesIn(decade, person) : "");
  const ahead = aheadIn(decades, person, runningYear(now)) ?? "";
  return {
    lead: `一生里${named(best)}${isUpper(best?.place) ? "最顺" : "好一些"}，${named(hardest)}${isLower(hardest?.place) ? "最费力" : "平一些"}。`,
    rest: [ahead && !ahead.startsWith(named(best)) ? `${ahead}。` : "", "命没有绝对的好坏，只有哪一段使得上劲。"],
    table: {
      head: ["年份", "大运", "年纪", "走势"],
      rows: decades.map((decade) => [
        `${decade.startYear}–${decade.endYear}`,
        decade.pillar.getName(),
        named(decade),
        SHORT[decade.place],
      ]),
    },
    steps: [selfStep(person), "每步大运取十年得分的平均，再互相比较。"],
    facts: [factOf(person)],
    questions: ["我现在走什么大运？", "我一生中哪几年最好？"],
  };
}
