import type { Candle, Luck } from "#engines/bazi/index.ts";
import { DIGIT_TEXTS } from "#engines/lunar_calendar/index.ts";
import { SPOKEN_OF } from "../readings/times/decades.ts";

const meanOf = (candles: readonly Candle[]) => candles.reduce((sum, { close }) => sum + close, 0) / candles.length;
const rounded = (score: number) => Math.round(score * 10) / 10;

/**
 * A life in figures, without a verdict: its mean, its best and worst ten years, its highest and lowest years, and the
 * one that runs for the living.
 */
export function summaryOf(curve: readonly Candle[], { periods }: Luck, running?: number): string {
  const decades = periods
    .filter(({ isSmall }) => !isSmall)
    .slice(0, SPOKEN_OF)
    .map(({ pillar, startYear, endYear }) => {
      const years = curve.filter(({ year }) => year >= startYear && year <= endYear);
      return { pillar, from: years[0]?.age, to: years.at(-1)?.age, mean: meanOf(years) };
    });
  const best = decades.reduce((one, other) => (other.mean > one.mean ? other : one));
  const worst = decades.reduce((one, other) => (other.mean <= one.mean ? other : one));
  const told = ({ pillar, from, to, mean }: typeof best) => `${pillar}（${from}至${to}岁）平均${rounded(mean)}分`;

  const scores = curve.map(({ close }) => close);
  const yearsWith = (score: number) =>
    curve
      .filter(({ close }) => close === score)
      .map(({ year, pillar }) => year + pillar.getName())
      .join("、");
  const [highest, lowest] = [Math.max(...scores), Math.min(...scores)];
  const present = curve.find(({ year }) => year === running);
  return [
    `${curve.length}年平均${rounded(meanOf(curve))}分。`,
    `前${DIGIT_TEXTS[SPOKEN_OF]}步大运中，${told(best)}，为最高；${told(worst)}，为最低。`,
    `流年最高${highest}分：${yearsWith(highest)}；最低${lowest}分：${yearsWith(lowest)}。`,
    present ? `现行流年${present.year}${present.pillar}，${present.close}分。` : "",
  ].join("");
}
