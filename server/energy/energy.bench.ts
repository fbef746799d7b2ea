import { bench, describe } from "vitest";
import { pillarsNamed } from "#engines/bazi/index.ts";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import type { WhoseDays } from "../almanac/whoseDays.ts";
import { dayEnergy } from "./dayEnergy.ts";
import { monthEnergy } from "./monthEnergy.ts";

// Run it with `npx vitest bench --run --project node server/energy`. A day may take 1 ms, a month 10.

const roles = Object.entries({ 用神: "水", 喜神: "金", 闲神: "木", 仇神: "火", 忌神: "土" });
const person: WhoseDays = {
  ...{ archiveId: "1", name: "李白", gender: 0, hourUnknown: undefined },
  clock: { year: 2001, month: 5, day: 20, hour: 10, minute: 30, second: 0 },
  pillars: pillarsNamed(["辛巳", "癸巳", "癸未", "丁巳"]),
  ...{ dayPillar: "癸未", stage: undefined },
  xiJiList: roles.map(([title, wuXing]) => ({ title, wuXing, desc: "比劫", shiShen: "比劫" })),
};

describe.each(["hans", "hant"] as const)("the energy of a birth in %s", (script) => {
  let day = toDayNumber(2026, 1, 1);
  bench("a day", () => void dayEnergy(day++, person, script, 0));
  bench("a month", () => void monthEnergy(day++, person, script));
});
