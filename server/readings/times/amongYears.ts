import { isGood, isHard, standOut } from "#engines/bazi/index.ts";
import { textFor } from "../matters.ts";
import { type AskedTime, type ScoredYear, type Subject, YEARS_AHEAD, yearAt, yearsOf } from "../moments.ts";
import { isChild } from "../Person.ts";
import { reasonOf, selfStep } from "../reasons.ts";
import { asksWhether, type Found, listed, type Talk } from "../Talk.ts";
import { atMoment } from "./atMoment.ts";
import { adviceFor, beyondLife, CALLED, ruleOf, signed, spanOf } from "./wordings.ts";

type Stretch = Omit<Extract<AskedTime, { unit: "years" }>, "unit">;

const namesOf = (years: readonly ScoredYear[]) => listed(years.map(({ year }) => `${year}年`));

/** From so many years on a stretch is a whole life. */
const LIFE = 40;

/** The years of a stretch, and which of them stand out, or later ones. Of childhoods only luck and school are told. */
function yearsIn({ person, now }: Talk, { from, to, isHard = false }: Stretch, subject: Subject) {
  const present = yearAt(now);
  const isOfAllAges = !person.isOver && (subject === "运势" || subject === "学业");
  const all = yearsOf(person, subject).filter(({ year }) => isOfAllAges || !isChild(person, year));
  const years = all.filter(({ year }) => year >= from && year <= to);
  const named = Math.min(3, Math.ceil(years.length / 3));
  const later = all.filter(({ year }) => year > Math.max(to, present) && year <= present + YEARS_AHEAD);
  return {
    ...{ years, isHard },
    good: standOut(years, named).good,
    hard: standOut(years, Math.min(2, named)).hard,
    later: standOut(later, 2).good,
    next: later.find(({ score }) => isGood(score)),
    isPast: to < present,
    isWholeLife: years.length > LIFE,
  };
}

type Years = ReturnType<typeof yearsIn>;

/** Which years of a stretch are good for something, or which are hard. */
export function amongYears(talk: Talk, asked: Stretch, subject: Subject): Found {
  const { person, now } = talk;
  // Of the dead 哪几年最好 asks about the years they had.
  const time = person.isOver && asked.from >= yearAt(now) ? { ...asked, from: 0 } : asked;
  const found = yearsIn(talk, time, subject);
  const { years, good, hard, later, next, isHard, isPast } = found;
  const [first, ...others] = years;
  if (!first) return beyondLife(talk);
  if (others.length === 0) return atMoment(talk, { unit: "year", year: first.year }, subject);
  const shown = isHard ? hard[0] : (good[0] ?? next);
  const scores = years.map(({ score }) => score);
  const when = found.isWholeLife ? "这一生里" : spanOf(years, now);
  return {
    lead: leadOf(found, when, CALLED[subject], beforeBest(talk, found)),
    rest: [
      shown
        ? `${shown.year}年是${reasonOf({ ...shown, unit: "year", place: isHard ? "hard" : "good" }, subject, person, shown.year)}`
        : "",
      othersIn(found),
      isPast || person.isOver ? "" : textFor(talk) || adviceFor(isHard ? "hard" : "middle", subject, talk),
    ],
    steps: [
      `看的是${first.year}到${years.at(-1)?.year}年的${CALLED[subject]}。`,
      selfStep(person),
      `${ruleOf(subject, person)}，最高${signed(Math.max(...scores))}，最低${signed(Math.min(...scores))}。`,
    ],
    facts: [`${CALLED[subject]}各年得分：${years.map(({ year, score }) => `${year}年${score}`).join("，")}`],
    questions: [`${(isPast ? later[0] : shown)?.year ?? yearAt(now)}年怎么样？`],
  };
}

/** Of 晚年运好不好 and 什么时候能结婚 the best years are not the whole answer. */
function beforeBest({ question, now }: Talk, found: Years): string {
  if (asksWhether(question)) return inAll(found);
  return /时候|几时|何时|多久/.test(question) ? soonest(found, now) : "";
}

/** 晚年运好不好 wants to know of all of them. */
function inAll({ years }: Years): string {
  const good = years.filter(({ score }) => isGood(score)).length;
  const hard = years.filter(({ score }) => isHard(score)).length;
  return good > hard * 1.5 ? "顺的年份多，" : hard > good * 1.5 ? "要多些耐心，" : "有起有伏，";
}

/** 什么时候能结婚 need not wait for the best years. */
function soonest({ years, good: [best] }: Years, now: number): string {
  const first = years.find(({ year, score }) => year >= yearAt(now) && isGood(score));
  return first && best && first.year < best.year ? `最近的好年份是${first.year}年，` : "";
}

function leadOf({ good, hard, next, isHard, isPast }: Years, when: string, called: string, before: string): string {
  const named = isHard ? hard : good;
  if (named.length > 0) return `${when}，${called}${isHard ? "最费力" : `${before}最顺`}的是${namesOf(named)}。`;
  if (isHard) return `${when}，${called}没有特别费力的年份。`;
  const none = `${when}，${called}没有特别顺的年份`;
  return next && !isPast ? `${none}，不必等哪一年；再往后，${next.year}年更顺。` : `${none}。`;
}

/** Those that stand out the other way. */
function othersIn({ good, hard, later, isHard, isPast, isWholeLife }: Years): string {
  if (isPast) return later.length > 0 ? `都过来了，往后看，${namesOf(later)}更顺。` : "";
  const others = isHard ? good : hard;
  if (isWholeLife || others.length === 0) return "";
  return isHard ? `${namesOf(others)}会轻松许多。` : `${namesOf(others)}要多留余地。`;
}
