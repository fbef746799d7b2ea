import { expect, test } from "vitest";
import { momentText } from "./momentText.ts";

test.each([
  ["2025-08-01 10:30", 0, "公历2025-08-01 10:30"],
  ["2025-闰六月-初八 10:30", 1, "农历2025年闰六月初八 10:30"],
])("%s is shown as people write it", (time, calendarType, shown) => expect(momentText(time, calendarType)).toBe(shown));
