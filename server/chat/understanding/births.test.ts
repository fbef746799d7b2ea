/*
 * Pins which dates withoutBirths turns into 某日生 and which it leaves as they were.
 */
import { expect, test } from "vitest";
import { now } from "../../readings/testPerson.ts";
import { withoutBirths } from "./births.ts";

test.each([
  ["他89年3月27号早上七点半生的，合不合", "他某日生，合不合"],
  ["我1990-03-05，财运呢", "我某日生，财运呢"],
  ["六八年腊月十八 天没亮", "某日生"],
  ["她属猴，68年的", "她属猴，某日生"],
])("%s tells a birth, and asks about no time by it", (text, read) => expect(withoutBirths(text, now)).toBe(read));

// 40年 is old enough for a birth, but 老 follows, so it stays.
test.each([
  "2027年3月5号搬家",
  "28年的运势",
  "28年5月20领证",
  "3月27号早上七点出门",
  "40年的老房子",
  "2024年3月5日财运怎么样",
])("%s tells none", (text) => expect(withoutBirths(text, now)).toBe(text));
