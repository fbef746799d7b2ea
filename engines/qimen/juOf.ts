import type { FourPillars } from "#engines/bazi/index.ts";
import { SixtyCycle, SolarTerm, type SolarTime } from "#engines/kairal/index.ts";
import type { Lunar } from "#engines/lunar_calendar/index.ts";
import { modulo } from "#engines/modulo.ts";
import type { Ju, QijuChoice, QimenRules } from "./QiMenResult.ts";

/** What the ju of a moment follows from. */
interface JuMoment {
  /** The instant in Beijing, and the solar term in force then. */
  readonly season: SolarTime;
  readonly term: SolarTerm;
  /** The day that the day pillar names. */
  readonly day: Lunar;
  readonly pillars: FourPillars;
}

/** The ju of each term from 冬至 on, for its upper, middle and lower yuan. */
const JU_OF_TERMS = [
  ...["174", "285", "396", "852", "963", "174", "396", "417", "528", "417", "528", "639"],
  ...["936", "825", "714", "258", "147", "936", "714", "693", "582", "693", "582", "471"],
];

const juOfTerm = (term: SolarTerm, yuan: number): Ju => ({
  juNumber: Number(JU_OF_TERMS[term.index]?.charAt(yuan)),
  isYangDun: term.index < 12,
});

/** Days come in yuan of five; three of them make a block, which begins with 甲子, 己卯, 甲午 or 己酉. */
const yuanOf = (day: SixtyCycle) => Math.floor(day.index / 5) % 3;

const BLOCK = 15;

export function juOf(moment: JuMoment, { qijuType, juShuCode }: QijuChoice, { qimenZhirunDays }: QimenRules): Ju {
  const { term, day, pillars } = moment;
  if (qijuType === 0 && juShuCode) return { juNumber: juShuCode % 10, isYangDun: juShuCode < 20 };
  if (qijuType === 2) return { ...juOfTerm(term, 0), juNumber: yinPanNumber(moment) };
  if (qijuType === 3) return juOfTerm(termOfBlock(day.solar, qimenZhirunDays), yuanOf(pillars[2]));
  if (qijuType === 4) return juOfTerm(term, yuanSinceTerm(moment));
  return juOfTerm(term, yuanOf(pillars[2]));
}

/** 阴盘 adds up the branches of year and hour, the lunar month and the day. */
function yinPanNumber({ day, pillars: [year, , , hour] }: JuMoment): number {
  const branches = year.getEarthBranch().index + 1 + hour.getEarthBranch().index + 1;
  return (branches + Math.abs(day.month) + day.day) % 9 || 9;
}

/** 茅山 counts five days from the very moment of the term. */
const yuanSinceTerm = ({ season, term }: JuMoment) =>
  Math.min(2, Math.floor(season.subtract(term.getJulianDay().getSolarTime()) / (5 * 86_400)));

/**
 * 置闰 gives each term one block. Blocks are a little shorter than terms and run ahead of them, until 芒种 or 大雪 comes
 * so late in its own that this one is repeated.
 */
function termOfBlock({ year, dayNumber }: { year: number; dayNumber: number }, daysLate: number): SolarTerm {
  let solstice = new SolarTerm(year + 1, 0);
  while (firstDayOf(solstice, daysLate) > dayNumber) solstice = solstice.next(-12);
  const blocks = Math.floor((dayNumber - firstDayOf(solstice, daysLate)) / BLOCK);
  return solstice.next(Math.min(blocks, 11));
}

/** The day on which the block of a solstice begins. */
function firstDayOf(solstice: SolarTerm, daysLate: number): number {
  const before = solstice.next(-1).getJulianDay().getSolarDay().getDayNumber();
  const late = modulo(SixtyCycle.ofDay(before).index, BLOCK);
  return before - late + (late >= daysLate ? 2 * BLOCK : BLOCK);
}
