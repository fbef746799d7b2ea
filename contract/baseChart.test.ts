import { expect, test } from "vitest";
import { GanZhiRelation, WuXingCirculationRelation, YuanpanData } from "./baseChart.ts";

test("a value of the wrong type costs nothing but itself", () => {
  const { name, gender, zhuList, zhuBenMing } = YuanpanData.parse({
    name: ["张"],
    gender: "1",
    zhuList: [{ tianGan: "甲", ganTilt: 0, cangGan: "戊", gongWei: ["祖上宫", 3], nianLing: 16 }, "乙丑"],
    zhuBenMing: [{ name: "伏吟", indexList: [0, 2.7, 5, -1, "x"] }, 4],
  });
  expect([name, gender, zhuBenMing]).toEqual(["", 1, [{ name: "伏吟", indexList: [0, 2] }]]);
  expect(zhuList).toHaveLength(1);
  expect(zhuList[0]).toMatchObject({
    tianGan: "甲",
    ganTilt: 0,
    zhiTilt: 1,
    cangGan: [],
    gongWei: ["祖上宫", "3"],
    nianLing: "16",
    diZhiLiuQin: "",
  });
});

test("numbers count in every form", () => {
  const flags = [1, 1.0, "1", "x", {}, null, undefined].map(
    (heErBuHua) => GanZhiRelation.parse({ heErBuHua }).heErBuHua,
  );
  expect(flags).toEqual([1, 1, 1, 0, 0, 0, 0]);
  expect(WuXingCirculationRelation.parse({ indexList: [0, "4", "a", 5.9] }).indexList).toEqual([0, 4, 5]);
});
