/*
 * Tests which relations the filter keeps once a chart has more than its four birth columns. Each
 * row lays its changes over one shared chart and sends a single relation through, which comes back
 * untouched or not at all.
 */
import { expect, test } from "vitest";
import { filterSanyuanRelationsForLumingPai, type SanyuanRelationContext } from "./sanyuanRelations.ts";

// 0 to 3 the birth, 4 to 6 the three columns beside it.
const columns: SanyuanRelationContext = {
  zhuNames: ["年柱", "月柱", "日柱", "时柱", "胎元", "命宮", "身宫"],
  tianGans: [..."辛癸癸丁", "丁", "乙", "戊"],
  diZhis: [..."巳巳未巳", "申", "酉", "寅"],
  cangGans: [[], [], [], [], ["庚", "壬", "戊"], ["辛"], ["甲", "丙", "戊"]],
};

// 乙 of column 5 is not among 辛癸癸丁, so [0, 5] goes until the luck brings 乙. Its branch 酉 hides 辛,
// which the birth has.
test.each([
  ["stems of the birth", true, {}, [0, 3], true],
  ["a stem that the birth has", true, {}, [0, 4], true],
  ["a stem that nobody has", true, {}, [0, 5], false],
  ["a stem of the luck period", true, { daYunGan: "乙" }, [0, 5], true],
  ["two columns, one of them alone", true, {}, [4, 6], false],
  ["a branch that hides a stem of the birth", false, {}, [0, 5], true],
  ["a branch that hides none", false, {}, [0, 4], false],
  ["the branch of the flowing year", false, { liuNianZhi: "申" }, [0, 4], true],
  ["no such columns", false, { zhuNames: ["年柱", "月柱", "日柱", "时柱", "大运"] }, [0, 4], true],
])("%s", (_, isGan, changes, indexList, isKept) => {
  const relation = { relation: "冲", indexList };
  const kept = filterSanyuanRelationsForLumingPai([relation], { ...columns, ...changes }, isGan);
  expect(kept).toEqual(isKept ? [relation] : []);
});
