import { ageIn } from "#engines/bazi/index.ts";
import { DIGIT_TEXTS } from "#engines/lunar_calendar/index.ts";
import {
  isLower,
  isUpper,
  type Place,
  placeOf,
  type ScoredYear,
  type Subject,
  yearsAround,
} from "../../readings/moments.ts";
import { isChild, type Person } from "../../readings/Person.ts";
import { effectsOf, partnerReason, reasonOf } from "../../readings/reasons.ts";
import { listed } from "../../readings/Talk.ts";
import { adviceFor, betterYears, CALLED } from "../../readings/times/wordings.ts";
import { stageOf, subjectsFor, wholeFor } from "../audience.ts";
import type { Effects } from "../effects.ts";
import { Bars } from "../parts/Bars.tsx";
import { Section } from "../parts/Section.tsx";
import { PLACE_WORDS } from "../placeWords.ts";
import type { Reader } from "../Reader.ts";

interface AmongYears {
  readonly subject: Subject;
  readonly years: readonly ScoredYear[];
  readonly present: ScoredYear;
  readonly place: Place;
}

/** A year among those that share their luck with it. */
function amongTen(person: Person, year: number, subject: Subject): AmongYears {
  const years = yearsAround(person, year, subject);
  const present = years.find((each) => each.year === year) as ScoredYear;
  const scores = years.map(({ score }) => score);
  return { subject, years, present, place: placeOf(present.score, scores) };
}

const barsOf = ({ years, present }: AmongYears) =>
  years.map(({ year, score }) => ({ name: String(year), score, isMarked: year === present.year }));

const mostOf = (some: readonly AmongYears[]) =>
  Math.max(...some.flatMap(({ years }) => years.map(({ score }) => Math.abs(score))));

const TITLES: Readonly<Record<Place, string>> = {
  best: "十年里最顺的一年",
  good: "十年里偏顺的一年",
  middle: "十年里平稳的一年",
  hard: "十年里要多用些力的一年",
  worst: "十年里最吃力的一年，不必赶路",
};

/** The ten years of luck, and where this year stands in them. */
export function Decade({ person, year: { year } }: Reader & { year: ScoredYear }) {
  const among = amongTen(person, year, "运势");
  const { present, place } = among;
  const { period } = present;
  const better = betterYears(person, present, "运势").filter((each) => !isUpper(place) && each > year);
  const running = `第${DIGIT_TEXTS[year - period.startYear + 1]}年`;
  return (
    <Section about="大运" title={period.isSmall ? "大运还没有开始" : TITLES[place]}>
      <Bars title="各年的总分" bars={barsOf(among)} most={mostOf([among])} />
      {period.isSmall ? (
        <p>
          {period.endYear + 1}年、{ageIn(period.endYear + 1, person.chart)}
          岁起走第一步大运。在那之前吃好睡好、慢慢长大，就是好运。
        </p>
      ) : (
        <p>
          {period.startYear}到{period.endYear}年走{period.pillar.getName()}大运，今年是{running}。
          {reasonOf({ pillar: period.pillar, unit: "decade", place: "middle" }, wholeFor(person, year), person, year)}
        </p>
      )}
      {better.length > 0 && <p>往后看，{listed(better.map((each) => `${each}年`))}更顺。</p>}
    </Section>
  );
}

/** Work, money and love, each among the same ten years. */
export function Subjects({ person, now, year: scored, effects }: Reader & { year: ScoredYear; effects: Effects }) {
  const { year, pillar } = scored;
  if (stageOf(person, year) === "幼年") return null;
  const all = subjectsFor(person, year).map((subject) => amongTen(person, year, subject));
  const most = mostOf(all);
  return (
    <Section about={all.map(({ subject }) => CALLED[subject]).join("、")} title={titleOf(all)}>
      {all.map((among) => (
        <div key={among.subject} className="subject">
          <h3>
            {CALLED[among.subject]}
            <span className={isUpper(among.place) ? "accent" : undefined}>{PLACE_WORDS[among.place]}</span>
          </h3>
          <Bars title={CALLED[among.subject]} bars={barsOf(among)} most={most} />
          <p>
            {among.subject === "感情" && partnerReason(pillar, person)}
            {among.subject === "事业" || isChild(person, year)
              ? effects(pillar, year)
              : effectsOf(pillar, among.subject, person)}
            。{adviceFor(among.place, among.subject, { person, told: "", now })}
          </p>
        </div>
      ))}
    </Section>
  );
}

/** What goes best, or that nothing does. */
function titleOf(all: readonly AmongYears[]): string {
  const namesOf = (some: readonly AmongYears[]) => listed(some.map(({ subject }) => CALLED[subject]));
  const upper = all.filter(({ place }) => isUpper(place));
  const lower = all.filter(({ place }) => isLower(place));
  const every = all.length > 1 ? "样样" : namesOf(all);
  if (upper.length > 0) return `${namesOf(upper)}偏顺`;
  if (lower.length === all.length) return `${every}慢一步，先稳住`;
  return lower.length > 0 ? `${namesOf(lower)}多留点心` : `${every}平平稳稳`;
}
