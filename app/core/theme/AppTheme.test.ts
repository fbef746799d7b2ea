import { readFileSync } from "node:fs";
import { afterEach, expect, test } from "vitest";
import { AppTheme } from "#app/core/theme/AppTheme.ts";
import { colorsCss } from "../../../tools/makeColorsCss.ts";
import { AppColorTheme } from "./AppColorTheme.ts";
import { AppThemeData } from "./AppThemeData.ts";

afterEach(() => {
  Object.assign(AppTheme, { mode: "light", isSystemDark: false, colorThemeType: 2 });
});

test.each([
  { type: 2, dark: false, primary: "#aa443d", loginButtonBg: "#aa443d" },
  { type: 4, dark: false, primary: "#aa443d", loginButtonBg: "#aa443d" },
  { type: -1, dark: true, primary: "#e2776e", loginButtonBg: "#76342f" },
  { type: 1, dark: true, primary: "#4aa580", loginButtonBg: "#318262" },
  { type: 3, dark: true, primary: "#c4942f", loginButtonBg: "#9f7414" },
  { type: 5, dark: false, primary: "#1078c8", loginButtonBg: "#1078c8" },
])("type $type, dark $dark: accents follow, meanings stay", ({ type, dark, primary, loginButtonBg }) => {
  AppTheme.colorThemeType = type;
  AppTheme.mode = dark ? "dark" : "light";
  expect(AppTheme.color("primary")).toBe(primary);
  expect(AppTheme.color("loginButtonBg")).toBe(loginButtonBg);
  expect(AppTheme.color("discoverYiAccent")).toBe("#4c9d68");
});

test("the device's mode counts only while the app follows it", () => {
  AppTheme.isSystemDark = true;
  expect(AppTheme.isDarkMode).toBe(false);
  AppTheme.mode = "system";
  expect(AppTheme.isDarkMode).toBe(true);
});

test.each([1, 2, 3, 5])("accents, elements and small texts of theme %i can be read on dark cards", (type) => {
  const dark = AppThemeData.dark(AppColorTheme.palette(type));
  const elements = ["wuxingWood", "wuxingFire", "wuxingEarth", "wuxingMetal", "wuxingWater"] as const;
  for (const key of ["primary", "pinPaiText", "textTertiary", "inputHintText", ...elements] as const)
    expect(contrast(dark[key], dark.cardBg), key).toBeGreaterThan(4.5);
});

test.each([1, 2, 3, 5])("six people in one chart have six colours in theme %i", (type) => {
  const palette = AppColorTheme.palette(type);
  for (const { hepanRadarSeriesPalette } of [AppThemeData.light(palette), AppThemeData.dark(palette)])
    expect(new Set(hepanRadarSeriesPalette).size).toBe(6);
});

test.each([1, 2, 3, 5])("what the bar of theme %i offers stands out from it", (type) => {
  const { navIconText, primary } = AppThemeData.light(AppColorTheme.palette(type));
  expect(contrast(navIconText, primary)).toBeGreaterThan(2.3);
});

test.each([
  ["calendarWeekHeaderText", "calendarWeekHeaderBg"],
  ["ganzhiRelationCircleDefaultText", "ganzhiRelationCircleDefaultBg"],
  ["tagSelfText", "tagSelfBg"],
  ["calendarSolarText", "calendarSolarBg"],
  ["calendarFotoText", "calendarFotoBg"],
  ["qimenKongTag", "cardBg"],
] as const)("%s can be read on %s", (text, background) => {
  const palette = AppColorTheme.palette(2);
  for (const colors of [AppThemeData.light(palette), AppThemeData.dark(palette)]) {
    expect(contrast(colors[text], colors[background])).toBeGreaterThan(3);
  }
});

test("small texts of the charts can be read on cards in both modes", () => {
  const texts = [
    "xipanLiuYunTipText",
    "xipanTianKeDiChongTipText",
    "ziweiSmallLimitAccent",
    "ziweiDailyAccent",
    "ziweiMonthlyAccent",
    "ziweiDecadalAccent",
    "ziweiSoftStarText",
    "ziweiFeixingAuxStarText",
    "ziweiSihuaAuxStarText",
    "ziweiPalaceRelationText",
    "qimenStatusMark",
    "qimenMarkText",
    "qimenYiMa",
    "qimenBoardMuted",
    "qimenMetaText",
    "liuyaoHexagramLabel",
    "zhengyuGreen",
  ] as const;
  const palette = AppColorTheme.palette(2);
  for (const colors of [AppThemeData.light(palette), AppThemeData.dark(palette)])
    for (const key of texts) expect(contrast(colors[key], colors.cardBg), key).toBeGreaterThan(4.5);
});

test("the style sheet holds the colours of the table", () => {
  expect(readFileSync(new URL("colors.css", import.meta.url), "utf8")).toBe(colorsCss());
});

function contrast(text: string, background: string): number {
  const [dim, bright] = [text, background].map(luminance).toSorted((a, b) => a - b) as [number, number];
  return (bright + 0.05) / (dim + 0.05);
}

/** How bright a colour looks, from 0 to 1. */
function luminance(color: string): number {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((start) => {
    const part = Number.parseInt(color.slice(start, start + 2), 16) / 255;
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
