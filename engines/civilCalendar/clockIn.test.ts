/*
 * Checks that spoken clock times come out on the 24-hour clock, and ambiguous or impossible ones
 * as undefined.
 */
import { expect, test } from "vitest";
import { clockIn } from "./clockIn.ts";

test.each([
  ["下午2点一刻", "14:15"],
  ["中午12点", "12:00"],
  ["中午1点", "13:00"],
  ["凌晨12点半", "00:30"],
  ["傍晚6点05分", "18:05"],
  ["14时", "14:00"],
  ["8点5分", "08:05"],
  ["下午两点二十五", "14:25"],
  ["晚上12点", undefined],
  ["25:10", undefined],
])("%s is %s", (text, clock) => expect(clockIn(text)).toBe(clock));
