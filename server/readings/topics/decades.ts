/*
 * Ranks the ten-year luck periods of a life against each other and turns the ranking into spoken
 * answers, either about one period or about the whole life. Both paths rest on the same scored
 * list, which leaves out the small periods before luck begins. The answer about one period adds
 * its own years, sorted by score, to name two easy ones and the hardest. A question about which
 * period is best leaves that path at once for the whole-life table. The present is measured in
 * running years, and a life past its last period gets a separate answer.
 */
import { ageIn, type LuckPeriod, runningYear } from "#engines/bazi/index.ts";
import { isUpper, type Place, placeOf, type Subject, scoreOf, yearsOf } from "../moments.ts";
import type { Person } from "../Person.ts";
import { pillarStep, reasonOf, selfStep } from "../reasons.ts";
import { bold, type Found, isNewIn, listed, type Talk } from "../Talk.ts";
import { sentenceAt } from "./matter.ts";
import { beyondLife, CALLED } from "./wordings.ts";

const STANDS: Readonly<Record<Place, string>> = {
  best: "是一生里最顺的一步",
  good: "在一生里算是顺的",
  middle: "不好不坏，稳着走就好",
  hard: "比别的十年多费些力气",
  worst: "是一生里最费力的一步，走过就轻了",
};

/** The ten years of luck, each with its place in the whole life. */
export const placedDecades = (person: Person, subject: Subject) => {
  const decades = person.luck.periods.filter(({ isSmall }) => !isSmall);
  // The decade's pillar fills both pillar arguments, since one pillar governs all ten years.
  // Places come from the full list of scores, so callers must cut the list afterwards, not before,
  // or the ranking would shift.
  const scores = decades.map(({ pillar }) => scoreOf(person, pillar, pillar, subject));
  return decades.map((decade, i) => ({
    ...decade,
    place: placeOf(scores[i] as number, scores),
    score: scores[i] as number,
  }));
};

type PlacedDecade = ReturnType<typeof placedDecades>[number];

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
  if (!running) return undefined;
  // Takes the first better decade, not the best one. With 2024 as the present, a start in 2044
  // still counts and one in 2045 does not.
  const better = decades
    .slice(0, SPOKEN_OF)
    .find(({ startYear, score }) => startYear > present && startYear <= present + AHEAD && score > running.score);
  if (better) return `${agesIn(better, person)}比现在更顺`;
  return isUpper(running.place) ? "现在正走在高处" : undefined;
}

const factOf = ({ luck }: Person) =>
  `大运：${luck.periods.flatMap(({ pillar, startYear, isSmall }) => (isSmall ? [] : [`${startYear}年起${pillar}`])).join("，")}`;

/** 哪步大运最好 */
const WHICH = /哪一?[步个].{0,2}(运|十年).*最/;
/**
 * Any stem may meet any branch here, even pairs that the sixty-cycle lacks, such as 甲丑; those end
 * in the answer that the chart has no such step.
 */
const PILLAR = /([甲乙丙丁戊己庚辛壬癸][子丑寅卯辰巳午未申酉戌亥])[大运]/;

/** The ten years of luck that run, the next ones, or those that are named. */
export function inDecade(talk: Talk, steps: 0 | 1, subject: Subject): Found {
  const { person, told, question, now } = talk;
  if (WHICH.test(question)) return wholeLife(talk);
  const { luck, chart, record } = person;
  const present = luck.periods.findIndex(({ endYear }) => runningYear(now) <= endYear);
  const named = PILLAR.exec(question)?.[1];
  // A named pillar that is not found gives index -1, hence undefined, which the next check
  // answers.
  const period =
    luck.periods[named ? luck.periods.findIndex(({ pillar }) => pillar.getName() === named) : present + steps];
  if (named && !period)
    return { answer: `${bold(`您的大运里没有${named}这一步。`)} ${factOf(person)}。`, facts: [factOf(person)] };
  // The test of `present` is needed besides that of `period`: after the last period it is -1, and
  // with one step added it would wrongly pick the first.
  if (!period || present < 0) return beyondLife(talk);
  const next = luck.periods[present + 1];
  if (period.isSmall) return beforeLuck(person, next);

  // Matched by start year because `placedDecades` returns copies; the years below are matched by
  // identity with the original period.
  const decade = placedDecades(person, subject).find(({ startYear }) => startYear === period.startYear);
  const place = decade?.place ?? "middle";
  const years = yearsOf(person, subject)
    .filter((year) => year.period === period)
    .sort((one, other) => other.score - one.score || one.year - other.year);
  // The slice is a copy, so putting the two best years in calendar order leaves `years` sorted by
  // score, and its last entry is still the hardest.
  const top = years.slice(0, 2).sort((one, other) => one.year - other.year);
  const span = `${period.pillar}大运（${period.startYear}到${period.endYear}年）`;
  const which = named ? "" : steps ? "下一步是" : "现在走";
  const change = next ? `下一次换运在${next.startYear}年，换成${next.pillar}大运。` : "";
  const asksStart = /起运|几岁|多少岁/.test(question);
  // 什么时候起运 matches both patterns, and the start of luck takes precedence.
  const asksChange = /什么时候|何时|换运|交运/.test(question) && !asksStart;
  const stands = `${which}${span}，${subject === "运势" ? "" : CALLED[subject]}${STANDS[place]}。`;
  const matter = sentenceAt(talk, place);
  // An empty lead, as when no further change follows, lets the standing be set in bold instead.
  const lead = asksStart ? startOf(person) : asksChange ? change : matter;
  return {
    answer: [
      lead ? `${bold(lead)} ${stands}` : `${bold(stands)} `,
      reasonOf({ pillar: period.pillar, unit: "decade", place }, subject, person),
      `十年里${listed(top.map(({ year }) => `${year}年`))}最顺，${years.at(-1)?.year}年最费力。`,
      steps === 1 || asksChange || !isNewIn(told, change) ? "" : change,
    ].join(""),
    steps: [
      `从月柱${chart.pillars[1]}${luck.forward ? "顺" : "逆"}排大运。`,
      selfStep(person),
      `${period.pillar}：${pillarStep(period.pillar, person)}`,
      ...(record.hourUnknown ? [] : [`出生后${luck.qiYun}起运，${luck.jiaoYun}交接。`]),
    ],
    facts: [factOf(person)],
    questions: [`${top[0]?.year}年怎么样？`],
  };
}

/** At what age luck began. */
function startOf({ luck, chart }: Person): string {
  const first = luck.periods.find(({ isSmall }) => !isSmall);
  return first ? `${ageIn(first.startYear, chart)}岁（${first.startYear}年）起运，此后每十年换一步。` : "";
}

const beforeLuck = (person: Person, next: LuckPeriod | undefined): Found => ({
  answer: `${bold(`大运还没有开始，${next?.startYear}年起走${next?.pillar}大运。`)} 在那之前看每年的小运，不必急着论大势，吃好睡好、慢慢长大就是好运。`,
  steps: [selfStep(person)],
  facts: [factOf(person)],
});

/** A whole life, ten years at a time. */
export function wholeLife({ person, now }: Talk): Found {
  const decades = placedDecades(person, "运势").slice(0, SPOKEN_OF);
  // Sorting a copy keeps the table rows in order of time.
  const by = decades.toSorted((one, other) => other.score - one.score);
  const [best, worst] = [by[0], by.at(-1)];
  const named = (decade: PlacedDecade | undefined) => (decade ? agesIn(decade, person) : "");
  const ahead = aheadIn(decades, person, runningYear(now));
  const rows = decades.map(
    (decade) =>
      `| ${decade.startYear}–${decade.endYear} | ${decade.pillar} | ${named(decade)} | ${SHORT[decade.place]} |`,
  );
  // The outlook is dropped when it would name the same ages as the headline, as 46到55岁 in both.
  return {
    answer: [
      bold(`一生里${named(best)}最顺，${named(worst)}最费力。`),
      ahead && !ahead.startsWith(named(best)) ? ` ${ahead}。` : " ",
      "命没有绝对的好坏，只有哪一段使得上劲。",
      `\n\n| 年份 | 大运 | 年纪 | 走势 |\n| --- | --- | --- | --- |\n${rows.join("\n")}`,
    ].join(""),
    steps: [selfStep(person), "每步大运按天干地支的喜忌计分，再互相比较。"],
    facts: [factOf(person)],
    questions: ["我现在走什么大运？", "我一生中哪几年最好？"],
  };
}

const SHORT: Readonly<Record<Place, string>> = { best: "最顺", good: "顺", middle: "平", hard: "缓", worst: "累" };
