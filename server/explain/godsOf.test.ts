import { expect, test } from "vitest";
import { birthChart, type Judged, readBirthTime } from "#engines/bazi/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { godsOf } from "./godsOf.ts";

const birth = { clock: readBirthTime("2001-05-20 10:30", false), zone: "Asia/Shanghai", summerTime: true };
const { pillars } = birthChart({ ...birth, trueSolarTime: false }, { ziShiWeiMing: 1, xinNianQiShi: 1 });
const roles = Object.entries({ 用神: "水", 喜神: "金", 闲神: "木", 仇神: "火", 忌神: "土" });
const xiJiList = roles.map(([title, wuXing]) => ({ title, wuXing, desc: "比劫" as const, shiShen: "比劫" as const }));
const self: Judged = { pillars, gender: 0, xiJiList };

test.each([
  ["甲子", "伤官闲神平 比肩用神喜"],
  ["丁酉", "偏财仇神忌 偏印喜神喜"],
  ["壬戌", "劫财用神喜 正官忌神忌"],
])("%s is read by the main stem of its branch too, and by the roles of both", (pillar, gods) => {
  const told = godsOf(SixtyCycle.fromName(pillar), self).map(({ god, role, tone }) => god + role + tone);
  expect(told.join(" ")).toBe(gods);
});
