import phrases from "../data/phrases.json" with { type: "json" };
import type { AskedTime } from "../moments.ts";
import { type Place, type ScoredYear, type Subject, yearAt, yearsOf } from "../moments.ts";
import { hasBlossom, reasonOf, selfStep } from "../reasons.ts";
import { bold, type Found, listed, type Talk, wordingOf } from "../Talk.ts";
import { sentenceAlways } from "./matter.ts";
import { beyondLife, CALLED, ruleOf, signed } from "./wordings.ts";

type Stretch = Omit<Extract<AskedTime, { unit: "years" }>, "unit">;

const ASKS_FOR_HARD = /小心|注意|倒霉|低谷|谷底|(?<!顺)不顺|(?<!好)不好|(?<!辛)苦|累|压力|难|差|糟/;

const inOrder = (years: readonly ScoredYear[]) => years.toSorted((one, other) => one.year - other.year);
const namesOf = (years: readonly ScoredYear[]) => listed(inOrder(years).map(({ year }) => `${year}年`));
const ranked = (years: readonly ScoredYear[]) =>
  years.toSorted((one, other) => other.score - one.score || one.year - other.year);

/** Which years of a stretch are good for something, and which are hard. */
export function amongYears(talk: Talk, time: Stretch, subject: Subject): Found {
  const { person, told, question, now } = talk;
  const thisYear = yearAt(now);
  const all = yearsOf(person, subject);
  const years = all.filter(({ year }) => year >= time.from && year <= time.to);
  if (years.length === 0) return beyondLife(talk);
  const rank = ranked(years);
  const named = Math.min(3, Math.ceil(years.length / 3));
  const [best, worst] = [rank.slice(0, named), rank.slice(-Math.min(2, named))];
  const isPast = time.to < thisYear;
  const isWholeLife = years.length > 40;
  const isHard = ASKS_FOR_HARD.test(question);
  const isFarOff = !isPast && !isHard && years.length <= 5 && (rank[0]?.score ?? 0) <= 0;
  const later = ranked(all.filter(({ year }) => year > Math.max(time.to, thisYear) && year <= thisYear + 12)).slice(
    0,
    2,
  );

  const when = isWholeLife
    ? "这一生里"
    : time.from === thisYear && years.length === 12
      ? "往后十二年"
      : `${time.from}到${time.to}年`;
  const called = CALLED[subject];
  const [first] = inOrder(isHard ? worst : best) as [ScoredYear];
  const place: Place = isFarOff ? "middle" : isHard ? "worst" : "best";
  const reason = reasonOf({ pillar: first.pillar, unit: "year", place }, subject, person);
  const blossoms = /桃花|正缘|脱单|出现|遇到/.test(question)
    ? years.filter(({ year, pillar }) => year >= thisYear && hasBlossom(pillar, person)).slice(0, 2)
    : [];
  return {
    answer: [
      bold(
        isFarOff
          ? `${when}${called}还在爬坡，起色要等到${later[0]?.year}年前后。`
          : `${when}，${called}${isHard ? "最费力" : "最顺"}的是${namesOf(isHard ? worst : best)}。`,
      ),
      isFarOff ? ` 这几年里${namesOf(best)}稍好：` : " ",
      isFarOff ? reason : `${first.year}年是${reason}`,
      blossoms.length > 0 ? `带桃花的是${namesOf(blossoms)}。` : "",
      isPast
        ? `都过来了，往后看，${namesOf(later)}更顺。`
        : isWholeLife || isFarOff
          ? ""
          : isHard
            ? `${namesOf(best)}会轻松许多。`
            : `${namesOf(worst)}要多留余地。`,
      isPast ? "" : sentenceAlways(talk) || wordingOf(phrases.advice[subject][isHard ? "hard" : "middle"], told),
    ].join(""),
    steps: [
      `看的是${years[0]?.year}到${years.at(-1)?.year}年的${called}。`,
      selfStep(person),
      `${ruleOf(subject, person)}，最高${signed(rank[0]?.score ?? 0)}，最低${signed(rank.at(-1)?.score ?? 0)}。`,
    ],
    facts: [`${called}各年得分：${years.map(({ year, score }) => `${year}年${score}`).join("，")}`],
    questions: [`${isPast ? (later[0]?.year ?? thisYear) : first.year}年怎么样？`],
  };
}
