import { expect, test } from "vitest";
import { luminariesAt } from "../index.ts";

test.each([
  ["2001-05-20 10:30", { 日: 59.148, 月: 21.913, 水: 81.334, 金: 14.974, 火: 268.6, 木: 77.689, 土: 63.659 }],
  ["2025-08-01 10:30", { 日: 129.122, 月: 214.494, 水: 128.923, 金: 91.087, 火: 176.365, 木: 101.735, 土: 1.636 }],
])("the luminaries of %s in Beijing", (time, longitudes) => {
  const found = luminariesAt(clock(time));
  for (const [name, longitude] of Object.entries(longitudes)) {
    expect(found[name as keyof typeof found], name).toBeCloseTo(longitude, 2);
  }
});

function clock(time: string) {
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0] = time.split(/\D/).map(Number);
  return { year, month, day, hour, minute, second: 0 };
}
