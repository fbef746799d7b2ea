import { readFileSync } from "node:fs";
import { afterEach, expect, test } from "vitest";
import { AppTheme } from "#app/core/theme/AppTheme.ts";
import { colorsCss } from "../../../tools/makeColorsCss.ts";

afterEach(() => {
  Object.assign(AppTheme, { mode: "light", isSystemDark: false, colorThemeType: 2 });
});

test.each([
  { type: 2, dark: false, primary: "#aa443d", loginButtonBg: "#aa443d" },
  { type: 4, dark: false, primary: "#aa443d", loginButtonBg: "#aa443d" },
  { type: -1, dark: true, primary: "#943e38", loginButtonBg: "#76342f" },
  { type: 1, dark: true, primary: "#318262", loginButtonBg: "#318262" },
  { type: 3, dark: true, primary: "#9f7414", loginButtonBg: "#9f7414" },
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

test("the style sheet holds the colours of the table", () => {
  expect(readFileSync(new URL("colors.css", import.meta.url), "utf8")).toBe(colorsCss());
});
