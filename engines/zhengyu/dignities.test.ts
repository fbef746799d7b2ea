/*
 * Checks that 殿 needs the mansion while the other dignities need only the palace, and that a star
 * without a row has none.
 */
import { expect, test } from "vitest";
import { degreeInWords } from "./degreeInWords.ts";
import { dignitiesOf } from "./dignities.ts";

test.each([
  ["日", "午", "柳", "垣庙乐"],
  ["日", "午", "星", "殿垣庙乐"],
  ["罗", "卯", "房", "旺"],
  ["炁", "卯", "房", ""],
  ["升", "午", "星", ""],
] as const)("%s in %s and %s", (star, palace, mansion, dignities) => {
  expect(dignitiesOf(star, { palace, mansion }).join("")).toBe(dignities);
});

test("degrees are told in words", () => {
  expect([0, 9.6, 15.2, 20, 23.4].map(degreeInWords).join()).toBe("零度,十度,十五度,二十度,二十三度");
});
