import { expect, test } from "vitest";
import type { TaiyiChart } from "#engines/taiyi/index.ts";
import { patternsOf } from "./patterns.ts";

type Spirits = TaiyiChart["spirits"];

const apart: Spirits = { 太乙: "子", 始击: "卯", 文昌: "卯", 主大: "卯", 主参: "卯", 客大: "酉", 客参: "酉" };

test.each<{ change: Spirits; patterns: string[] }>([
  { change: {}, patterns: [] },
  { change: { 始击: "子" }, patterns: ["始击与太乙同宫，为掩"] },
  { change: { 始击: "亥" }, patterns: ["始击距太乙一辰，为辰击"] },
  { change: { 始击: "乾" }, patterns: ["始击距太乙一宫，为宫击"] },
  { change: { 文昌: "子", 主参: "子" }, patterns: ["文昌、主参与太乙同宫，为囚"] },
  { change: { 文昌: "丑", 客大: "乾" }, patterns: ["文昌距太乙一辰，为辰迫", "客大距太乙一宫，为宫迫"] },
  { change: { 始击: "午", 客参: "午" }, patterns: ["始击、客参与太乙对宫，为格"] },
  { change: { 文昌: "午" }, patterns: ["文昌与太乙对宫，为对"] },
  // Whoever stands in the middle is neither near to anybody nor far.
  { change: { 主大: "中", 客大: "中" }, patterns: ["主大与客大同在中宫，为关"] },
])("$patterns", ({ change, patterns }) => {
  expect(patternsOf({ spirits: { ...apart, ...change } }).map(({ name, how }) => `${how}，为${name}`)).toEqual(
    patterns,
  );
});
