import { existsSync } from "node:fs";
import { afterEach, expect, test } from "vitest";
import { AppTheme } from "./AppTheme.ts";
import { getColorMaps, getGanZhiColor, getNaYinWx, getWxColor } from "./elementColors.ts";
import { getShengXiaoImg, getShengXiaoImgSongTi } from "./zodiacImages.ts";

afterEach(() => {
  AppTheme.mode = "light";
});

test("characters have the colour of their element, parts between commas those of their characters", () => {
  const { wuxingWood, wuxingWater, wuxingEarth } = AppTheme.colors;
  expect(getColorMaps("")).toEqual([]);
  expect(getColorMaps("甲子")).toEqual([
    { text: "甲", color: wuxingWood },
    { text: "子", color: wuxingWater },
  ]);
  expect(getColorMaps("甲子,乙丑,")).toEqual([
    { text: "甲子", color: `${wuxingWood},${wuxingWater}` },
    { text: "乙丑", color: `${wuxingWood},${wuxingEarth}` },
    { text: "", color: "" },
  ]);
});

test("one colour for a text follows the theme", () => {
  AppTheme.mode = "dark";
  const { wuxingWood, textPrimary } = AppTheme.colors;
  expect(["甲子", "甲", "甲,", "甲子,乙丑", "猫", ""].map(getGanZhiColor)).toEqual([
    ...[wuxingWood, wuxingWood, wuxingWood],
    ...[textPrimary, textPrimary, textPrimary],
  ]);
  expect([getWxColor("木"), getWxColor("甲"), getWxColor("")]).toEqual([wuxingWood, "#999999", "#999999"]);
  expect([getNaYinWx("海中金"), getNaYinWx("")]).toEqual(["金", ""]);
});

test("every zodiac animal has its three pictures, in both scripts", () => {
  const pictures = Array.from("鼠牛虎兔龙龍蛇马馬羊猴鸡雞狗猪豬", (animal) => [
    getShengXiaoImg(animal),
    getShengXiaoImg(animal, { datu: true }),
    getShengXiaoImgSongTi(animal),
  ]).flat();
  expect(new Set(pictures).size).toBe(36 + "龍馬雞豬".length);
  expect(pictures.filter((path) => !existsSync(path.replace(".png", ".svg")))).toEqual([]);
  expect(getShengXiaoImg("猫") + getShengXiaoImg("")).toBe("");
});
