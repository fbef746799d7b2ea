import { expect, test } from "vitest";
import { shownInTest } from "../wheel/shownInTest.ts";
import { houseOf, ruledBy } from "./houses.ts";
import { lifeLordsOf } from "./lifeLords.ts";
import { neighboursOf } from "./neighbours.ts";

const { chart } = shownInTest();

test("a star is told with those around it, how they move and what they rule", () => {
  const mercury = chart.stars.find(({ name }) => name === "水");
  expect(neighboursOf(chart, chart.stars, "相貌", mercury)).toBe(
    "<p>同宫见：木星（奴仆宫、迁移宫）、土星（疾厄宫、夫妻宫）<br/>" +
      "对宫见：火星_逆（男女宫、官禄宫）<br/>三方宫见：月孛、紫炁</p>",
  );
  expect(neighboursOf(chart, chart.stars, "兄弟")).not.toContain("同宫见");
});

test("the lords of life are asked for by element, season and the mansions they stand in", () => {
  expect(lifeLordsOf(chart)).toBe("水夏,月水度,木月度");
});

test("where houses have borders of their own, a palace belongs to the one with its middle", () => {
  const starry = shownInTest({ "pz.gongzhi": 1, "pz.pz": 9 }, { birth: "1990-08-01 03:10" });
  expect(houseOf(starry.chart, "酉")).toBe("命宫");
  // Life stands at the end of 未, so that more than half of it belongs to the house before.
  expect(ruledBy(shownInTest({ "pz.gongzhi": 1 }).chart, "月")).toEqual(["相貌"]);
});
