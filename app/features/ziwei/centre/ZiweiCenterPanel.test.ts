/*
 * Renders the whole middle of the board in traditional script for a birth with an unknown hour,
 * and checks both date lines.
 */
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { afterEach, expect, test } from "vitest";
import { AppTranslations } from "#app/core/i18n/AppTranslations.ts";
import { openZiwei } from "../ziweiInTest.ts";
import { ZiweiCenterPanel } from "./ZiweiCenterPanel.tsx";

// The locale is shared by all tests here, so it must go back after each.
afterEach(() => AppTranslations.setLocale({ language: "zh", region: "CN" }));

test("that nobody knows the hour is told in the reader's script, beside both dates", async () => {
  await AppTranslations.setLocale({ language: "zh", region: "TW" });
  const person = { name: "", gender: 0, year: 599, month: 1, day: 23, hour: 12, minute: 0, hourUnknown: 1 };
  const { shown } = await openZiwei({}, { "/member/archive/ziwei/7": person });
  const centre = renderToStaticMarkup(createElement(ZiweiCenterPanel, { shown: shown() }));
  // 23 January 599 lies before the lunar new year, hence the twelfth month of 戊午.
  expect(centre.match(/[^>]+時辰不詳/g)).toEqual(["0599-01-23 時辰不詳", "戊午年臘月廿二 時辰不詳"]);
});
