import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { dayAvoids, dayGods, dayRecommends, hourAvoids, hourRecommends } from "./index.ts";

const branches = Array.from("子丑寅卯辰巳午未申酉戌亥");
const pillars = Array.from({ length: 60 }, (_, i) => `${"甲乙丙丁戊己庚辛壬癸"[i % 10]}${branches[i % 12]}`);

function source(name: string) {
  return JSON.parse(readFileSync(`tools/data/almanac/${name}.json`, "utf8"));
}

test("the packed tables answer as their source does, for every branch and day", () => {
  const gods = source("gods");
  const days = source("day-activities");
  const hours = source("hour-activities");
  for (const [b, branch] of branches.entries()) {
    for (const [p, pillar] of pillars.entries()) {
      expect(dayGods(b, p)).toEqual(gods[branch][pillar]);
      expect({ yi: dayRecommends(b, p), ji: dayAvoids(b, p) }).toEqual(days[branch][pillar]);
      expect({ yi: hourRecommends(p, b), ji: hourAvoids(p, b) }).toEqual(hours[branch][pillar]);
    }
  }
});

test("every day has 4 to 18 gods, and no activity is both recommended and avoided", () => {
  for (let b = 0; b < 12; b++) {
    for (let p = 0; p < 60; p++) {
      expect(dayGods(b, p).length).toBeGreaterThanOrEqual(4);
      expect(dayGods(b, p).length).toBeLessThanOrEqual(18);
      const avoids = new Set(dayAvoids(b, p));
      expect(dayRecommends(b, p).filter((activity) => avoids.has(activity))).toEqual([]);
      const hourly = new Set(hourAvoids(p, b));
      expect(hourRecommends(p, b).filter((activity) => hourly.has(activity))).toEqual([]);
    }
  }
});
