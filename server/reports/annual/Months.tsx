import { timeOfMinute } from "#engines/bazi/index.ts";
import { isUpper, monthsOf, placeOf, type ScoredMonth, type ScoredYear } from "../../chat/moments.ts";
import { effectsOf } from "../../chat/reasons.ts";
import { listed } from "../../chat/Talk.ts";
import { wholeFor } from "../audience.ts";
import { inChinese, PLACE_WORDS } from "../inWords.ts";
import { Curve } from "../parts/Curve.tsx";
import { Section } from "../parts/Section.tsx";
import type { Reader } from "../Reader.ts";

/** The twelve months of the year, as a line and one by one. */
export function Months({ person, year: { year } }: Reader & { year: ScoredYear }) {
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
              <p>{effectsOf(pillar, wholeFor(person, year), person)}</p>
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

/** 十一月以后转顺: where the months before and after differ most. */
function titleOf(months: readonly ScoredMonth[]): string {
  const turns = months.slice(2, -1).map((month, place) => {
    const [before, after] = [months.slice(0, place + 2), months.slice(place + 2)];
    return { month, change: meanOf(after) - meanOf(before) };
  });
  const turn = turns.reduce((one, other) => (Math.abs(other.change) > Math.abs(one.change) ? other : one));
  if (Math.abs(turn.change) < TURN) return "十二个月起伏不大";
  const name = inChinese(timeOfMinute(turn.month.start).month);
  return turn.change > 0 ? `${name}月以后转顺` : `${name}月以后放慢脚步`;
}
