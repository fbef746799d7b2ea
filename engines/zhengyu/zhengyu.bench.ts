import { bench } from "vitest";
import { zhengyuChart, zhengyuFlow } from "./index.ts";
import { rulesInTest } from "./rulesInTest.ts";

// Run it with `npx vitest bench --run --project node engines/zhengyu`.

const place = { zone: "Asia/Chongqing", longitude: 116.4, latitude: 39.9, summerTime: true, trueSolarTime: true };
let year = 1900;
/** Another year each time, so that nothing is remembered. */
const clock = () => {
  year = year < 2099 ? year + 1 : 1900;
  return { year, month: 5, day: 20, hour: 10, minute: 30, second: 0 };
};

bench("the chart of a birth", () => {
  zhengyuChart({ clock: clock(), ...place }, 0, rulesInTest);
});

const chart = zhengyuChart({ clock: clock(), ...place }, 0, rulesInTest);
bench("what a later moment adds", () => {
  zhengyuFlow(chart, clock());
});
