import { EarthBranch, Element, HeavenStem, type SixtyCycle } from "#engines/kairal/index.ts";
import { PALACE_BRANCHES } from "./palaces.ts";

/** What belongs to an element other than earth. */
const ELEMENTS: Readonly<Record<string, string>> = {
  ...{ 天蓬: "水", 天冲: "木", 天辅: "木", 天英: "火", 天柱: "金", 天心: "金" },
  ...{ 休门: "水", 伤门: "木", 杜门: "木", 景门: "火", 惊门: "金", 开门: "金" },
  ...{ 螣蛇: "火", 朱雀: "火", 六合: "木", 玄武: "水", 太阴: "金", 白虎: "金", 九天: "金" },
};
const PALACE_ELEMENTS = ["", "水", "土", "木", "木", "土", "金", "金", "土", "火"];

/** The element of a star, a door or a god. */
export const elementOfSign = (sign: string) => ELEMENTS[sign] ?? "土";

/** How a door or a star fares by another element: its own, the one it feeds, restrains, fears, and lives from. */
const DOOR_CONDITIONS = "旺 休 囚 死 相".split(" ");
const STAR_CONDITIONS = "相 旺 休 囚 废".split(" ");

const condition = (conditions: readonly string[], own: string, other: string) =>
  conditions[Element.fromName(own).stepsTo(Element.names.indexOf(other))] as string;

/** 相,月废: how a star fares in its palace, and in the month. */
export function starCondition(star: string, palace: number, month: SixtyCycle): string {
  const own = elementOfSign(star);
  const inPalace = condition(STAR_CONDITIONS, own, PALACE_ELEMENTS[palace] as string);
  return `${inPalace},月${condition(STAR_CONDITIONS, own, elementOfMonth(month))}`;
}

/** The same of a door; one that restrains its palace forces it: 迫. */
export function doorCondition(door: string, palace: number, month: SixtyCycle): string {
  const own = elementOfSign(door);
  const inPalace = condition(DOOR_CONDITIONS, own, PALACE_ELEMENTS[palace] as string);
  return `${inPalace === "囚" ? "迫" : inPalace},月${condition(DOOR_CONDITIONS, own, elementOfMonth(month))}`;
}

const elementOfMonth = (month: SixtyCycle) => month.getEarthBranch().getElement().getName();

/** 击刑: the palace that punishes a stem. */
const PUNISHING: Readonly<Record<string, number>> = { 戊: 3, 己: 2, 庚: 8, 辛: 9, 壬: 4, 癸: 4 };
const GROWTH = "生 沐 冠 官 旺 衰 病 死 墓 绝 胎 养".split(" ");

/** 刑胎养: whether a palace punishes a stem, and how far this has grown on its branches. */
export function growthOf(stem: string, palace: number): string {
  // 巽 is read from 巳, as the year goes on the board.
  const branches = palace === 4 ? "巳辰" : (PALACE_BRANCHES[palace] ?? "");
  const stages = Array.from(
    branches,
    (branch) => GROWTH[HeavenStem.fromName(stem).getTerrain(EarthBranch.fromName(branch)).index],
  );
  return `${PUNISHING[stem] === palace ? "刑" : ""}${stages.join("")}`;
}
