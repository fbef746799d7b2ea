/*
 * Assembles a chart from three steps that build on each other: the pillars of the birth, the ju
 * that follows from term, day and pillars, and the plate laid for that ju and the hour. What goes
 * by pillar is then derived from the same four pillars.
 */
import {
  type Birth,
  birthChart,
  birthTexts,
  type FourPillars,
  lunarDayOf,
  termAt,
  voidBranches,
} from "#engines/bazi/index.ts";
import { SixtyCycle, SolarTime } from "#engines/kairal/index.ts";
import { juOf } from "./juOf.ts";
import { horsePalace, voidPalaces } from "./palacesOfPillar.ts";
import { plateOf } from "./plateOf.ts";
import type { Ju, QijuChoice, QiMenResult, QimenRules } from "./QiMenResult.ts";

/** The chart of a moment, or of the same one some hours later. Throws when there was no such time. */
export function calculate(
  birth: Birth & { readonly pillars?: FourPillars | undefined },
  choice: QijuChoice,
  rules: QimenRules,
  offsetHour = 0,
): QiMenResult {
  const pillarRules = { ziShiWeiMing: rules.qimenZiShiWeiMing, xinNianQiShi: 1 };
  const chart = birthChart(birth, pillarRules, offsetHour);
  const { pillars } = chart;
  const { year, month, day, hour, minute, second } = chart.season;
  // The term is read from the season's time and the lunar day from the moment, as the two can
  // differ under true solar time.
  const season = new SolarTime(year, month, day, hour, minute, second);
  const term = season.getTerm();
  const ju = juOf({ season, term, day: lunarDayOf(chart.moment, pillars), pillars }, choice, rules);
  // Terms are numbered through, 24 to a year, so the one after index 23 is index 0 of the next
  // year.
  return {
    ...chart,
    ...plateOf(ju, pillars[3], choice, rules),
    lunarDate: birthTexts(chart).yinli,
    currentTerm: termAt(24 * term.year + term.index),
    nextTerm: termAt(24 * term.year + term.index + 1),
    juShu: juShuOf(ju),
    xunKong: pillars.map(voidBranches),
    kongWangPalacesByPillar: pillars.map(voidPalaces),
    xunShou: pillars.map((pillar) => new SixtyCycle(pillar.index - (pillar.index % 10)).getName()),
    yiMaPalacesByPillar: pillars.map(horsePalace),
  };
}

/** 阳遁八局 */
const juShuOf = ({ isYangDun, juNumber }: Ju) =>
  `${isYangDun ? "阳" : "阴"}遁${"一二三四五六七八九".charAt(juNumber - 1)}局`;
