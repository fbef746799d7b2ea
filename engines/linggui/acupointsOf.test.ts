import { expect, test } from "vitest";
import { dayOf } from "#engines/localTime/index.ts";
import { acupointsOf } from "./acupointsOf.ts";

test.each([
  [19, "内关 公孙 临泣 照海 列缺 外关 后溪 照海 外关 申脉 临泣 照海", [7]],
  [20, "照海 外关 申脉 临泣 照海 公孙 临泣 照海 照海 外关 申脉 照海", [0, 8, 11]],
])("June %i of 2026 from 子 to 亥, and where it differs for women", (day, names, centres) => {
  const number = dayOf({ year: 2026, month: 6, day, hour: 0, minute: 0, second: 0 });
  const men = names.split(" ");
  expect(acupointsOf(number, 0)).toEqual(men);
  expect(acupointsOf(number, 1)).toEqual(men.map((name, hour) => (centres.includes(hour) ? "内关" : name)));
});
