import { expect, test } from "vitest";
import { birthTerms, clockText } from "#engines/bazi/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";
import { skyOf } from "./skyOf.ts";

/** As the server lists the terms of a year, and the birth among them. */
function listOf(...birth: [year: number, month: number, day: number, hour: number, minute: number]) {
  const season = Solar.fromYmdHms(...birth, 0);
  const { ofYear, passed } = birthTerms(season);
  return ofYear
    .toSpliced(passed, 0, { name: "出生公历", time: season })
    .map(({ name, time }) => `${name}：${clockText(time)}:00`);
}

const birth = {
  diZhi: ["巳", "巳", "未", "巳"],
  yinli: "2001年四月廿八 巳时",
  birthTianTiJieQi: listOf(2001, 5, 20, 10, 30),
};

test("the sky of a birth", () => {
  const sky = skyOf(birth);
  expect(sky?.position).toBeCloseTo(6.943, 3);
  expect(sky?.earth).toBeCloseTo(149.1, 1);
  expect(sky?.sun).toBeCloseTo(329.1, 1);
  expect(sky?.moon).toBeCloseTo(293.1, 1);
  expect(sky?.birthplace).toBeCloseTo(299.1, 1);
  expect(sky).toMatchObject({ jupiter: 157, lunarDay: 28 });
});

test("the year ends with the next 立春, at its published minute", () => {
  const before = skyOf({ ...birth, birthTianTiJieQi: listOf(2002, 2, 4, 8, 0) });
  expect(before?.position).toBeCloseTo(23.999, 3);
  expect(before?.jupiter).toBe(178);
  const after = {
    ...birth,
    diZhi: ["午", "", "", "巳"],
    hourUnknown: 1 as const,
    yinli: "2001年腊月廿三 辰时",
    birthTianTiJieQi: listOf(2002, 2, 4, 8, 24),
  };
  expect(skyOf(after)).toMatchObject({ position: 0, jupiter: 180, birthplace: undefined, lunarDay: 23 });
  expect(skyOf({ ...birth, birthTianTiJieQi: listOf(2001, 5, 5, 18, 45) })?.position).toBe(6);
});

test("the day stands behind the last 月, and without what it needs there is no sky", () => {
  expect(skyOf({ ...birth, yinli: "2001年十一月廿八 巳时" })?.lunarDay).toBe(28);
  for (const missing of ["diZhi", "yinli", "birthTianTiJieQi"])
    expect(skyOf({ ...birth, [missing]: undefined })).toBeUndefined();
});
