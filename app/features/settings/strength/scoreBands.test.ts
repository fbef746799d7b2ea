import { expect, test } from "vitest";
import { cutScores } from "./scoreBands.ts";

const whole = { congRuoRange: "0-9", ruoRange: "10-49", qiangRange: "50-89", congQiangRange: "90-100" };

test.each([
  [["9", "49", "89"], whole],
  [["09", "49", "89"], whole],
  [["9", "49", "100"], { ...whole, qiangRange: "50-100", congQiangRange: "101-100" }],
  [["9", "", "89"], { message: "请输入有效的范围", type: "info" }],
  [["9", "49", "150"], { message: "范围值必须在0-100之间", type: "info" }],
  [["0", "49", "89"], { message: "从弱的最大值需大于最小值", type: "error" }],
  [["9", "10", "89"], { message: "弱的最大值需大于最小值", type: "error" }],
])("classes that end at %j are %o", (ends, expected) => {
  expect(cutScores(ends)).toEqual(expected);
});
