/*
 * Renders MasterInfo for a birth in 1802 and looks for the branch of 流斗 in the markup.
 */
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { expect, test } from "vitest";
import { openZiwei } from "../ziweiInTest.ts";
import { MasterInfo } from "./MasterInfo.tsx";

test("流斗 is that of the present year, however long ago a life was", async () => {
  const person = { name: "阿贝尔", year: 1802, month: 8, day: 5, hour: 12, minute: 0 };
  const { shown } = await openZiwei({}, { "/member/archive/ziwei/7": person });
  // The pattern allows attributes on the dd, such as its class name.
  expect(renderToStaticMarkup(createElement(MasterInfo, { shown: shown() }))).toMatch(/流斗<\/dt><dd[^>]*>巳</);
});
