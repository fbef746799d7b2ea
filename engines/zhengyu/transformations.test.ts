/*
 * Follows fixed pillars through the tables of stars, so that each expected string can be traced by
 * hand. The same 甲子 birth serves every test, and the last one sets a later moment beside it and
 * reads the joined table.
 */
import { expect, test } from "vitest";
import { pillarsNamed } from "#engines/bazi/index.ts";
import { labelsOf, transformationsOf, transformationTable } from "./transformations.ts";

const birth = pillarsNamed(["甲子", "丙寅", "戊辰", "庚申"]);
const later = pillarsNamed(["己未", "戊辰", "戊辰", "庚申"]);

test("stars have the labels of year, month and life palace, those of the chosen school first", () => {
  const ofGuolao = transformationsOf(birth, "子", { huayao: 0, tianganHuayao: 0 });
  expect(labelsOf(ofGuolao, "水").join()).toBe("天刑,七杀,局主,地纬,人元");
  expect(labelsOf(ofGuolao, "月").join()).toBe("天贵,正财,天嗣,魁星,生官");
  // 天嗣 drops out here, since it is added for the other school alone.
  const ofTianguan = transformationsOf(birth, "子", { huayao: 1, tianganHuayao: 0 });
  expect(labelsOf(ofTianguan, "月").join()).toBe("正财,天贵,魁星,生官");
});

test("another scheme exchanges the stars of the stem, and no others", () => {
  const natal = transformationsOf(birth, "子", { huayao: 0, tianganHuayao: 4 });
  // 寿元 keeps its 金 by any scheme: it comes from the sound of 甲子, 海中金, not from the stem.
  expect(labelsOf(natal, "金").join()).toBe("天囚,枭神,产星,寿元");
  expect(labelsOf(natal, "华").join()).toBe("天耗,伤官,催官");
});

test("a later moment changes what its year and month decide; what goes by life stays", () => {
  const rules = { huayao: 0, tianganHuayao: 0 } as const;
  const [natal, flow] = [transformationsOf(birth, "子", rules), transformationsOf(later, "子", rules)];
  const table = transformationTable(natal, flow, rules);
  expect(table).toHaveLength(36);
  // 科甲 is equal because both moments were given the life palace 子, the seven after it because the
  // table repeats the natal star.
  expect(
    table
      .filter(([, one, other]) => one === other)
      .map(([label]) => label)
      .join(),
  ).toBe("科甲,职元,局主,天经,地纬,天元,地元,人元");
  expect(table.find(([label]) => label === "天禄")).toEqual(["天禄", "火", "月"]);
  // Records made with huayao 0 hold the names of both schools, so the table can still pick the
  // other one.
  expect(transformationTable(natal, flow, { huayao: 1 })[0]).toEqual(["比肩", "火", "月"]);
});
