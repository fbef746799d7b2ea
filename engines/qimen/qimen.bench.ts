/*
 * Times `calculate` on a rotating chart by 置闰, the method that has to search for the solstice its
 * blocks start from.
 */
import { bench } from "vitest";
import { later } from "#engines/localTime/index.ts";
import { calculate } from "./index.ts";

// Run it with `npx vitest bench --run --project node engines/qimen`.

const rules = {
  qimenZiShiWeiMing: 1,
  qimenFeipanUseMiddleDoor: 1,
  qimenFeipanDirection: 1,
  qimenZhuanpanMiddlePalace: 1,
  qimenZhirunDays: 9,
  qimenZhuanpanAnganMethod: 1,
  qimenFeipanAnganMethod: 1,
  qimenYinpanAnganMethod: 1,
};
let clock = later({ year: 2024, month: 1, day: 1, hour: 0, minute: 0, second: 0 }, 0);

bench("a chart, from its moment on", () => {
  // The clock is shared between runs and moves on each time, so successive charts are of different
  // moments.
  clock = later(clock, 7_200_000);
  const birth = { clock, zone: "Asia/Shanghai", longitude: 116.4, summerTime: true, trueSolarTime: true };
  calculate(birth, { qijuType: 3, paipanMethod: 2 }, rules);
});
