/*
 * Times whole 时记 金镜 charts, each at a moment of its own.
 */
import { bench } from "vitest";
import { later } from "#engines/localTime/index.ts";
import { taiyiChart } from "./index.ts";

// Run it with `npx vitest bench --run --project node engines/taiyi`.

const today = { year: 2027, month: 1, day: 1, hour: 0, minute: 0, second: 0 };
let clock = later(today, 0);

bench("a chart, from its moment on", () => {
  // Two hours in milliseconds: each round falls in the next double hour.
  clock = later(clock, 7_200_000);
  const birth = { clock, zone: "Asia/Shanghai", longitude: 116.4, summerTime: true, trueSolarTime: true };
  taiyiChart(birth, { panStyle: 3, algorithm: 1, gender: 0, ziShiWeiMing: 1 }, today);
});
