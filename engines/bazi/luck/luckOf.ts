import type { SixtyCycle } from "#engines/kairal/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { minuteAt, minuteOf, timeOfMinute } from "../birth/beijingMinutes.ts";
import type { BirthChart } from "../birth/birthChart.ts";
import { chartedYear } from "../birth/chartedYear.ts";
import { monthOf, pillarOfYear, startOfMonth, termOfMonth, yearOfMonth } from "../birth/solarMonths.ts";
import { isAliveIn } from "./ageIn.ts";
import { runningYear } from "./runningYear.ts";
import { runsForward } from "./runsForward.ts";

/** Ten years of luck, or the small luck before the first of them. */
export interface LuckPeriod {
  /** The small luck has another pillar each year; this is its first one. */
  readonly pillar: SixtyCycle;
  readonly isSmall: boolean;
  readonly startYear: number;
  readonly endYear: number;
}

export interface Luck {
  /** Whether pillars run on from those of the birth, or back. */
  readonly forward: boolean;
  /** When the first ten years begin, in Beijing. */
  readonly start: WallTime;
  /** 4年10个月18天18时 after the birth. */
  readonly qiYun: string;
  /** 逢丙、辛年清明之后4天: when one period hands over to the next. */
  readonly jiaoYun: string;
  /** Ten of them or more, without a gap from the year on that the year pillar names. */
  readonly periods: readonly LuckPeriod[];
}

/** Three days to the next solar term are a year of waiting, so that a minute stands for two hours. */
const MINUTES_OF_YEAR = 4320;
const MINUTES_OF_MONTH = 360;
const MINUTES_OF_DAY = 12;
const WAIT = (365.2422 * 1440) / MINUTES_OF_YEAR;

const COLUMNS = 10;

/**
 * The luck of a whole life. It begins later the further the birth lies from the solar term that it runs to, and lasts
 * for ten periods; where whoever is alive `now` has outlived them, it goes on to the one that runs.
 */
export function luckOf(chart: Pick<BirthChart, "pillars" | "season">, gender: number, now?: number): Luck {
  const [year, month] = chart.pillars;
  const forward = runsForward(year, gender);
  const birth = minuteOf(chart.season);
  const birthMonth = monthOf(birth);
  const distance = forward ? startOfMonth(birthMonth + 1) - birth : birth - startOfMonth(birthMonth);
  const start = birth + Math.round(distance * WAIT);
  const birthYear = chartedYear(chart);
  const firstYear = timeOfMinute(start).year;

  const small: LuckPeriod[] =
    firstYear > birthYear
      ? [{ pillar: smallLuck(chart, { forward }, 1), isSmall: true, startYear: birthYear, endYear: firstYear - 1 }]
      : [];
  const present = now === undefined ? firstYear : runningYear(now);
  // People speak of a year from January on, before it begins here.
  const spokenOf = now === undefined ? firstYear : timeOfMinute(minuteAt(now)).year;
  const lived = isAliveIn(present, chart) ? Math.floor((spokenOf - firstYear) / 10) + 1 : 0;
  const decades = Array.from({ length: Math.max(COLUMNS - small.length, lived) }, (_, i): LuckPeriod => {
    const startYear = firstYear + 10 * i;
    return { pillar: month.next(forward ? i + 1 : -i - 1), isSmall: false, startYear, endYear: startYear + 9 };
  });
  return {
    forward,
    start: timeOfMinute(start),
    qiYun: durationText(distance),
    jiaoYun: handoverText(start),
    periods: [...small, ...decades],
  };
}

/** The small luck of a year of life, the first being 1. It goes on beside the ten years all life long. */
export const smallLuck = (
  { pillars }: Pick<BirthChart, "pillars">,
  { forward }: Pick<Luck, "forward">,
  age: number,
): SixtyCycle => pillars[3].next(forward ? age : -age);

/**
 * The month of a flowing year, 0 being 寅, in which a period of luck begins that has this start year. Below 0 or above
 * 11 it belongs to a neighbouring year.
 */
export const monthOfHandover = ({ start }: Pick<Luck, "start">, startYear: number, year: number): number =>
  monthOf(minuteOf({ ...start, year: startYear })) - 12 * year;

function durationText(distance: number): string {
  const years = Math.floor(distance / MINUTES_OF_YEAR);
  const months = Math.floor((distance % MINUTES_OF_YEAR) / MINUTES_OF_MONTH);
  const days = Math.floor((distance % MINUTES_OF_MONTH) / MINUTES_OF_DAY);
  return `${years}年${months}个月${days}天${2 * (distance % MINUTES_OF_DAY)}时`;
}

/** Ten years later the stem of the year is the same again, and halfway the one that it combines with. */
function handoverText(start: number): string {
  const month = monthOf(start);
  const stem = pillarOfYear(yearOfMonth(month)).getHeavenStem();
  const pair = stem.index < 5 ? [stem, stem.next(5)] : [stem.next(5), stem];
  const days = Math.round((start - startOfMonth(month)) / 1440);
  return `逢${pair.join("、")}年${termOfMonth(month)}之后${days}天`;
}
