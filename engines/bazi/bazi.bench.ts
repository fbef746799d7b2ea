import { bench, describe } from "vitest";
import { Solar } from "#engines/lunar_calendar/index.ts";
import { baseChart } from "./baseChart.ts";
import { birthChart } from "./birthChart.ts";
import { getTime } from "./birthTimesOfPillars.ts";
import { dateTimeToSiZhu } from "./pillarsOfMoment.ts";

// Run it with `npx vitest bench --run --project node engines/bazi`.

/** Moments all over the last hundred years, none soon again. */
function moments(): () => Solar {
  let day = 0;
  return () => {
    day = (day + 4877.37) % 36500;
    return Solar.fromJulianDay(2424000 + day);
  };
}

describe("four pillars", () => {
  const forChart = moments();
  bench("a full chart of a birth, from its clock time on", () => {
    const place = { zone: "Asia/Shanghai", longitude: 120.21 };
    const birth = { clock: forChart(), ...place, summerTime: true, trueSolarTime: true };
    baseChart(birthChart(birth, { ziShiWeiMing: 1, xinNianQiShi: 1 }).pillars, 0);
  });

  const forSearch = moments();
  const pillars = Array.from({ length: 500 }, () => dateTimeToSiZhu(forSearch().toYmdHms(), 0));
  let next = 0;
  bench("all birth times of four pillars", () => {
    getTime(pillars[next] as string);
    next = (next + 1) % pillars.length;
  });
});
