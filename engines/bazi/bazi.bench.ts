/*
 * Measures how long charts, luck, life curves and the search for birth times take. Each benchmark
 * draws its births from a generator of its own, made outside the measured function, so that every
 * run gets another moment and remembered results help less than they would with one birth
 * repeated. The steps follow the data: `birthChart` gives the pillars, and judgements, luck and
 * relations are worked out from these.
 */
import { bench, describe } from "vitest";
import { Solar } from "#engines/lunar_calendar/index.ts";
import { birthChart } from "./birth/birthChart.ts";
import { birthTerms } from "./birth/birthTerms.ts";
import { getTime } from "./birth/birthTimesOfPillars.ts";
import { chartedYear } from "./birth/chartedYear.ts";
import { dateTimeToSiZhu } from "./birth/pillarsOfMoment.ts";
import { baseChart } from "./chart/baseChart.ts";
import { elementsOf } from "./chart/elementsOf.ts";
import { lifeGua } from "./chart/lifeGua.ts";
import { palacesOf } from "./chart/palacesOf.ts";
import { pillarColumn } from "./chart/pillarColumn.ts";
import { rulingStem } from "./chart/rulingStem.ts";
import { shenshaOf } from "./chart/shensha.ts";
import { judgementsOf } from "./judgements/judgementsOf.ts";
import { preset } from "./judgements/rulesInTest.ts";
import { flowingDays } from "./luck/flowingPeriods.ts";
import { lifeCurve } from "./luck/lifeCurve.ts";
import { luckOf } from "./luck/luckOf.ts";
import { luckYears } from "./luck/luckYears.ts";
import { meetingsOf, yearRelations } from "./relations/laterRelations.ts";

// Run it with `npx vitest bench --run --project node engines/bazi`.

/** Moments all over the last hundred years, none soon again. */
function moments(): () => Solar {
  let day = 0;
  return () => {
    // The step goes through the hundred years about seven times a round: the seventh moment is at
    // day 34,141.59, the eighth wraps to 2,518.96. Its fraction also changes the time of day.
    day = (day + 4877.37) % 36500;
    return Solar.fromJulianDay(2424000 + day);
  };
}

describe("four pillars", () => {
  const place = { zone: "Asia/Shanghai", longitude: 120.21, summerTime: true, trueSolarTime: true };
  const rules = { ziShiWeiMing: 1, xinNianQiShi: 1 };

  const forChart = moments();
  bench("a full chart of a birth, from its clock time on", () => {
    baseChart(birthChart({ clock: forChart(), ...place }, rules).pillars, 0);
  });

  const forRecord = moments();
  // The chart is made once and handed on; the innermost steps run for each year of each luck
  // period, so their cost is multiplied.
  bench("everything about a birth and its luck", () => {
    const chart = birthChart({ clock: forRecord(), ...place }, rules);
    const { pillars } = chart;
    baseChart(pillars, 0);
    elementsOf(pillars);
    judgementsOf(chart, preset);
    palacesOf(chart, { mingGong: 3, shenGong: 3 });
    rulingStem(chart, 1);
    birthTerms(chart.season);
    lifeGua(chartedYear(chart), 0);

    const life = luckOf(chart, 0);
    // Meetings with a period are found once for it, relations with a year once for each of its
    // years.
    for (const period of life.periods) {
      meetingsOf(pillars, period.pillar);
      for (const { pillar, luck } of luckYears(chart, life, period)) {
        yearRelations(pillars, pillar, luck);
        pillarColumn(pillar, pillars[2].getHeavenStem());
        shenshaOf(pillar, pillars, 0);
      }
    }
  });

  const forCurve = moments();
  bench("the candles of a life", () => {
    const chart = birthChart({ clock: forCurve(), ...place }, rules);
    // Only this list goes from the judgements into the curve, but the time measured includes all
    // of `judgementsOf`.
    const { xiJiList } = judgementsOf(chart, preset);
    lifeCurve({ pillars: chart.pillars, gender: 0, xiJiList }, chart, luckOf(chart, 0));
  });

  const forDays = moments();
  bench("the days of a month", () => {
    const { pillars } = birthChart({ clock: forDays(), ...place }, rules);
    // The month stays the same from run to run; only the birth it is compared with changes.
    for (const { pillar } of flowingDays(2026, 2)) {
      meetingsOf(pillars, pillar, pillars[1]);
      shenshaOf(pillar, pillars, 0);
    }
  });

  const forSearch = moments();
  // Made beforehand, so that turning moments into pillars is not measured along with the search.
  const pillars = Array.from({ length: 500 }, () => dateTimeToSiZhu(forSearch().toYmdHms(), 0));
  let next = 0;
  bench("all birth times of four pillars", () => {
    getTime(pillars[next] as string);
    // After 500 searches the same pillars come round again.
    next = (next + 1) % pillars.length;
  });
});
