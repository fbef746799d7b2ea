/*
 * Measures three stages: the natal chart alone, the chart from a clock time on, and the flows of a
 * day on a finished chart. Each takes its dates from its own `moments()`, so all three walk
 * through the same series.
 */
import { bench, describe } from "vitest";
import { Solar } from "#engines/lunar_calendar/index.ts";
import { buildActiveFlows, buildFlowBundle, buildFromArchive, buildTodayFlowSelection, bySolar } from "./index.ts";
import { testConfig } from "./testConfig.ts";

// Run it with `npx vitest bench --run --project node engines/zuvra`.

/** Moments all over the last hundred years, none soon again. */
function moments(): () => Solar {
  let day = 0;
  return () => {
    // The fraction shifts the time of day too. The eighth step passes 36500 and wraps to about
    // 2519.
    day = (day + 4877.37) % 36500;
    return Solar.fromJulianDay(2424000 + day);
  };
}

describe("Ziwei", () => {
  const natal = moments();
  bench("a natal chart with its twelve palaces", () => {
    bySolar({ solarDate: natal(), timeIndex: 5, gender: "女" }, testConfig);
  });

  const births = moments();
  const place = { zone: "Asia/Shanghai", longitude: 120.21, summerTime: true, trueSolarTime: true };
  const birthAt = (clock: Solar) => ({ ...place, clock, name: "", gender: 0 });
  bench("the same from the clock time on, with its centre", () => {
    buildFromArchive(birthAt(births()), testConfig);
  });

  // Built once outside the measured function, so that the last benchmark does not count this call.
  const chart = buildFromArchive(birthAt(Solar.fromYmdHms(2001, 6, 12, 16, 0, 0)), testConfig);
  const days = moments();
  bench("all that flows on a day, and the rows to choose from", () => {
    const today = days();
    const selection = buildTodayFlowSelection(chart, today);
    buildActiveFlows(chart, selection);
    buildFlowBundle(chart, today, selection);
  });
});
