import { timeOfMinute } from "#engines/bazi/index.ts";
import { DIGIT_TEXTS } from "#engines/lunar_calendar/index.ts";
import { isUpper, monthsOf, placeOf, type ScoredMonth, type ScoredYear } from "../../chat/moments.ts";
import { listed } from "../../chat/Talk.ts";
import type { Effects } from "../effects.ts";
import { PLACE_WORDS } from "../inWords.ts";
import { Curve } from "../parts/Curve.tsx";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

/** The twelve months of the year, as a line and one by one. */
export function Months({ person, year: { year }, effects }: Reader & { year: ScoredYear; effects: Effects }) {
  const months = monthsOf(person, year, "运势").map((month) => ({ ...month, begins: timeOfMinute(month.start) }));
  const scores = months.map(({ score }) => score);
  const [highest, lowest] = [Math.max(...scores), Math.min(...scores)];
  const namesWith = (score: number) => listed(months.filter((month) => month.score === score).map(({ name }) => name));
  const points = months.map(({ begins, score }) => ({
    name: `${begins.month}月`,
    score,
    isMarked: score === highest && highest > lowest,
  }));
  return (
    <Section about="十二个月" title={titleOf(months)}>
      <Curve title="各月的得分" points={points} />
      {highest > lowest && (
        <p>
          {namesWith(highest)}最顺，要紧的事可以往那时放；{namesWith(lowest)}慢一点，少排些事。
        </p>
      )}
      <ol className="months">
        {months.map(({ begins, pillar, score, name }) => {
          const place = placeOf(score, scores);
          return (
            <li key={name}>
              <b>
                {begins.year > year && "次年"}
                {begins.month}月{begins.day}日起
              </b>
              <span className="small">{pillar.getName()}</span>
              <span className={isUpper(place) ? "accent" : undefined}>{PLACE_WORDS[place]}</span>
              <p>{effects(pillar, year)}</p>
            </li>
          );
        })}
      </ol>
    </Section>
  );
}

const meanOf = (months: readonly ScoredMonth[]) => months.reduce((sum, { score }) => sum + score, 0) / months.length;

/** So much better or worse on the whole is a turn. */
const TURN = 5;

const nameOf = ({ start }: ScoredMonth) => `${DIGIT_TEXTS[timeOfMinute(start).month]}月`;

/** 十一月以后转顺 where all that follows is better than what was before, else the longest stretch that is hard. */
function titleOf(months: readonly ScoredMonth[]): string {
  const turns = months.slice(2, -1).map((month, place) => {
    const [before, after] = [meanOf(months.slice(0, place + 2)), months.slice(place + 2)];
    const change = meanOf(after) - before;
    return { month, change, isLasting: after.every(({ score }) => (score - before) * change > 0) };
  });
  const lasting = turns.filter(({ change, isLasting }) => isLasting && Math.abs(change) >= TURN);
  const [turn] = lasting.toSorted((one, other) => Math.abs(other.change) - Math.abs(one.change));
  if (turn) return `${nameOf(turn.month)}以后${turn.change > 0 ? "转顺" : "放慢脚步"}`;
  const stretch = hardStretch(months);
  const [first, last] = [stretch[0], stretch.at(-1)];
  if (!first || !last || meanOf(months) - meanOf(stretch) < TURN) return "十二个月起伏不大";
  return first === last ? `${nameOf(first)}放慢脚步` : `${nameOf(first)}到${nameOf(last)}放慢脚步`;
}

/** The longest run of months below the mean. */
function hardStretch(months: readonly ScoredMonth[]): readonly ScoredMonth[] {
  const level = meanOf(months);
  let longest: readonly ScoredMonth[] = [];
  let run: readonly ScoredMonth[] = [];
  for (const month of months) {
    run = month.score < level ? [...run, month] : [];
    if (run.length > longest.length) longest = run;
  }
  return longest;
}
