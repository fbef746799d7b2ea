import { expect, test } from "vitest";
import { EarthBranch, HeavenStem, SixtyCycle } from "../index.ts";

const stems = HeavenStem.names.map((name) => HeavenStem.fromName(name));
const branches = EarthBranch.names.map((name) => EarthBranch.fromName(name));

test("sixty pairs of stem and branch", () => {
  expect(new Set(SixtyCycle.names).size).toBe(60);
  const last = SixtyCycle.fromName("癸亥");
  expect(`${last.index} ${last.getHeavenStem()} ${last.getEarthBranch()} ${last.next(1)}`).toBe("59 癸 亥 甲子");
});

test.each([
  ["甲", "比肩 劫财 食神 伤官 偏财 正财 七杀 正官 偏印 正印"],
  ["乙", "劫财 比肩 伤官 食神 正财 偏财 正官 七杀 正印 偏印"],
  ["癸", "伤官 食神 正财 偏财 正官 七杀 正印 偏印 劫财 比肩"],
])("what the ten stems are to %s", (name, stars) => {
  const stem = HeavenStem.fromName(name);
  expect(stems.map((target) => stem.getTenStar(target)).join(" ")).toBe(stars);
});

test("each stem is born on its own branch; yang stems grow forward, yin stems backward", () => {
  const branchOf = (stage: string) =>
    stems.map((stem) => branches.find((branch) => stem.getTerrain(branch).getName() === stage)).join("");
  expect(branchOf("长生")).toBe("亥午寅酉寅酉巳子申卯");
  expect(branchOf("沐浴")).toBe("子巳卯申卯申午亥酉寅");
});

test("branches have their elements, animals and hidden stems", () => {
  expect(branches.map((branch) => branch.getElement()).join("")).toBe("水土木木土火火土金金土水");
  expect(branches.map((branch) => branch.getZodiac()).join("")).toBe("鼠牛虎兔龙蛇马羊猴鸡狗猪");
  expect(branches.map((branch) => branch.getHideHeavenStems().join("")).join(" ")).toBe(
    "癸 己癸辛 甲丙戊 乙 戊乙癸 丙庚戊 丁己 己丁乙 庚壬戊 辛 戊辛丁 壬甲",
  );
  const horse = EarthBranch.fromName("午");
  expect(`${horse.getHideHeavenStemMain()}${horse.getHideHeavenStemMiddle()}`).toBe("丁己");
  expect(horse.getHideHeavenStemResidual()).toBeUndefined();
});

test("an element restrains the one after the next", () => {
  expect(stems.map((stem) => stem.getElement().getRestrain()).join("")).toBe("土土金金水水木木火火");
});
