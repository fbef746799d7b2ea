import phrases from "../data/phrases.json" with { type: "json" };
import { sentenceAlways } from "../matters.ts";
import { type AskedTime, type Place, type ScoredYear, type Subject, YEARS_AHEAD, yearAt, yearsOf } from "../moments.ts";
import { reasonOf, selfStep } from "../reasons.ts";
import { type Found, listed, type Talk, wordingOf } from "../Talk.ts";
import { beyondLife, CALLED, ruleOf, signed } from "./wordings.ts";

type Stretch = Omit<Extract<AskedTime, { unit: "years" }>, "unit">;

const inOrder = (years: readonly ScoredYear[]) => years.toSorted((one, other) => one.year - other.year);
const namesOf = (years: readonly ScoredYear[]) => listed(inOrder(years).map(({ year }) => `${year}年`));
const ranked = (years: readonly ScoredYear[]) =>
  years.toSorted((one, other) => other.score - one.score || one.year - other.year);

/** From so many years on a stretch is a whole life. */
const LIFE = 40;
/** In so few years there may be no good one. */
const FEW = 5;

/** The years of a stretch, and which of them stand out. */
function yearsIn({ person, now }: Talk, { from, to, isHard = false }: Stretch, subject: Subject) {
  const present = yearAt(now);
  const all = yearsOf(person, subject);
  const years = all.filter(({ year }) => year >= from && year <= to);
  const rank = ranked(years);
  const named = Math.min(3, Math.ceil(years.length / 3));
  const isPast = to < present;
  return {
    ...{ years, rank, isHard, isPast },
    best: rank.slice(0, named),
    worst: rank.slice(-Math.min(2, named)),
    later: ranked(all.filter(({ year }) => year > Math.max(to, present) && year <= present + YEARS_AHEAD)).slice(0, 2),
    isWholeLife: years.length > LIFE,
    isFarOff: !isPast && !isHard && years.length <= FEW && (rank[0]?.score ?? 0) <= 0,
  };
}

type Years = ReturnType<typeof yearsIn>;

/** Which years of a stretch are good for something, or which are hard. */
export function amongYears(talk: Talk, asked: Stretch, subject: Subject): Found {
  const { person, told, now } = talk;
  // Of the dead 哪几年最好 asks about the years they had.
  const time = person.isOver && asked.from >= yearAt(now) ? { ...asked, from: 0 } : asked;
  const found = yearsIn(talk, time, subject);
  const { years, rank, best, worst, later, isHard, isPast, isFarOff } = found;
  const [first] = inOrder(isHard ? worst : best);
  if (!first) return beyondLife(talk);
  const called = CALLED[subject];
  const place: Place = isFarOff ? "middle" : isHard ? "worst" : "best";
  const reason = reasonOf({ pillar: first.pillar, unit: "year", place }, subject, person);
  return {
    lead: leadOf(found, whenIn(found, time, yearAt(now)), called),
    rest: [
      isFarOff ? `这几年里${namesOf(best)}稍好：${reason}` : `${first.year}年是${reason}`,
      othersIn(found),
      isPast || person.isOver
        ? ""
        : sentenceAlways(talk) || wordingOf(phrases.advice[subject][isHard ? "hard" : "middle"], told),
    ],
    steps: [
      `看的是${years[0]?.year}到${years.at(-1)?.year}年的${called}。`,
      selfStep(person),
      `${ruleOf(subject, person)}，最高${signed(rank[0]?.score ?? 0)}，最低${signed(rank.at(-1)?.score ?? 0)}。`,
    ],
    facts: [`${called}各年得分：${years.map(({ year, score }) => `${year}年${score}`).join("，")}`],
    questions: [`${isPast ? (later[0]?.year ?? yearAt(now)) : first.year}年怎么样？`],
  };
}

function whenIn({ years, isWholeLife }: Years, { from, to }: Stretch, present: number): string {
  if (isWholeLife) return "这一生里";
  return from === present && years.length === YEARS_AHEAD ? "往后十二年" : `${from}到${to}年`;
}

function leadOf({ best, worst, later, isHard, isFarOff }: Years, when: string, called: string): string {
  if (isFarOff) return `${when}${called}还在爬坡，起色要等到${later[0]?.year}年前后。`;
  return `${when}，${called}${isHard ? "最费力" : "最顺"}的是${namesOf(isHard ? worst : best)}。`;
}

/** Those that stand out the other way. */
function othersIn({ best, worst, later, isHard, isPast, isWholeLife, isFarOff }: Years): string {
  if (isPast) return later.length > 0 ? `都过来了，往后看，${namesOf(later)}更顺。` : "";
  if (isWholeLife || isFarOff) return "";
  return isHard ? `${namesOf(best)}会轻松许多。` : `${namesOf(worst)}要多留余地。`;
}
