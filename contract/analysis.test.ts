import { expect, test } from "vitest";
import { CaiYunTrendData, DaYunModel, LiuDhmItem, XiPanResponse, YunShiItem } from "./analysis.ts";
import { flag, HeChongItem } from "./heChong.ts";
import { DaYunItem, NoteBoardResponse, YearGanZhi } from "./lifeYears.ts";

test("what is missing has its initial value", () => {
  expect(XiPanResponse.parse({ name: null })).toEqual({
    ...{ name: "", yinli: "", yangli: "", gender: 0, qiYun: "", jiaoYun: "", siLing: "" },
    ...{ zhuList: [], daYunList: [], suiYunBingLin: [], wxxqs: [] },
  });
  expect(XiPanResponse.parse({ zhuList: [{ ganTilt: 0 }, 4] }).zhuList).toMatchObject([{ ganTilt: 0, zhiTilt: 1 }]);
});

test.each([
  { zhuList: [{ tianGan: 4 }] },
  { zhuList: [{ cangGan: [{}] }] },
  { suiYunBingLin: ["2030"] },
  { daYunList: [{ liuNianList: [{ diZhi: false }] }] },
  { caiYunTrend: 3 },
])("%o spoils the chart", (answer) => expect(XiPanResponse.safeParse(answer).success).toBe(false));

test.each([
  ["TRUE ", 1],
  [true, 1],
  ["1", 1],
  [0, 0],
  [2.7, 2],
  ["0", undefined],
  ["", undefined],
  ["yes", undefined],
  [false, undefined],
  [null, undefined],
])("the flag %o is %o", (given, read) => expect(flag.parse(given)).toBe(read));

test("tags are read under both names, and those of a period become its flags", () => {
  expect(HeChongItem.parse({ label: "六合", Type: "2" })).toEqual({ name: "六合", type: 2 });
  expect(HeChongItem.parse({ name: 7, type: "x" })).toEqual({ name: "7", type: 1 });

  const heChongList = [{ type: 1 }, "x", { Type: "2" }];
  for (const period of [DaYunModel, DaYunItem]) {
    expect(period.parse({ heChongList })).toMatchObject({ isHe: 1, isChong: 1 });
    expect(period.parse({ heChongList, isHe: 0 })).toMatchObject({ isHe: 0, isChong: 1 });
    expect(period.parse({})).toMatchObject({ isHe: undefined, isChong: undefined });
  }
  const [year] = DaYunModel.parse({ liuNianList: [{ heChongList: ["x"] }] }).liuNianList;
  expect(year?.heChongList).toBeUndefined();
  expect(LiuDhmItem.safeParse({ heChongList: ["x"] }).success).toBe(false);
});

test("a mark keeps the places that there are", () => {
  expect(YunShiItem.parse({ name: "甲庚冲", indexList: [0, 2.9, "3", 7, -1] }).indexList).toEqual([0, 2]);
});

test("a trend takes any label for a year, and a wrong list for an empty one", () => {
  const trend = CaiYunTrendData.parse({ goodYearList: [2024], badYearList: "2025", daYunList: null });
  expect(trend).toMatchObject({ goodYearList: ["2024"], badYearList: [], daYunList: [] });
  expect(CaiYunTrendData.safeParse({ daYunList: [4] }).success).toBe(false);
});

test("a board for notes reads numbers from text", () => {
  const { daYunList } = NoteBoardResponse.parse({ daYunList: [{ startYear: "1990", endYear: "abc", age: 8 }] });
  expect(daYunList).toMatchObject([{ startYear: 1990, endYear: 0, age: "8", liuNianList: [] }]);
  expect(NoteBoardResponse.safeParse({ daYunList: [4] }).success).toBe(false);
  expect(YearGanZhi.parse({ year: 2024, isHe: true })).toEqual({ year: 2024, ganZhi: "", isHe: 1 });
});
