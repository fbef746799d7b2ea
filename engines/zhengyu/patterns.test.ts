/*
 * Sets up small skies from a short text and checks which patterns they make and which they must
 * not. Year, day and hour pillars stay fixed, so a row changes only places, month, lunar day, day
 * or night, and the life palace.
 */
import { expect, test } from "vitest";
import { pillarsNamed } from "#engines/bazi/index.ts";
import type { Branch } from "#engines/calendarNames.ts";
import { Lunar } from "#engines/lunar_calendar/index.ts";
import { patternsOf } from "./patterns.ts";

/** A star is given as 日午星: its name, palace and mansion. The others stand together in 丑. */
function patterns(places: string, { month = "甲午", day = 15, isDay = true, life = "子" as Branch } = {}) {
  const given = new Map(places.split(" ").map((place) => [place.charAt(0), place]));
  const stars = Array.from("日月水金火木土计罗孛炁升", (name) => {
    const place = given.get(name) ?? `${name}丑斗`;
    // 日午星 puts 日 in palace 午 and mansion 星. Stars left out crowd into 丑, so none of them is alone
    // by accident.
    return { name, palace: place.charAt(1) as Branch, mansion: place.charAt(2) };
  });
  const { good, bad } = patternsOf({
    pillars: pillarsNamed(["甲子", month, "甲子", "甲子"]),
    lunar: Lunar.fromYmd(2001, 4, day),
    isDay,
    life: { mansion: "斗", palace: life },
    stars,
  });
  return [...good, ...bad];
}

// Each row gives the places, the birth, the patterns that must appear and those that must not.
// Others may turn up without failing the test.
test.each([
  ["日午星 月未井", { life: "午" as const }, ["日居日位", "月入月垣", "日月居垣", "日帝居阳", "君臣庆会"], []],
  ["日寅尾 月申参", {}, ["日东月西", "阴阳得地"], ["日南月北", "日月失所"]],
  ["日申参 月寅尾", {}, ["日西月东", "日月失所", "孤阳无辅"], ["阴阳得地"]],
  ["月酉胃", { isDay: false, month: "甲子" }, ["孤月独明", "寒月单行"], ["阴阳俱晦"]],
  ["月酉胃", { isDay: false, day: 26 }, ["孤月独明", "阴阳俱晦"], ["寒月单行"]],
  ["火午柳", {}, ["火遇金罗"], []],
  ["火酉胃 罗酉昴", {}, ["火遇金罗"], ["火土昼逢"]],
  ["计子女 罗午柳 孛酉胃", {}, [], ["四余独步"]],
  ["计子女 罗午柳 孛酉胃 炁卯心", {}, ["四余独步"], []],
  ["火申参 土申参", { month: "甲申" }, ["火土昼逢"], ["火土高强"]],
  ["火申参 土申参", { month: "甲戌" }, ["火土昼逢", "火土高强"], ["火土会牛"]],
  ["水酉胃 金酉胃", { month: "甲子" }, ["太白居垣"], ["金水相涵"]],
])("stars at %s with %j", (places, birth, made, notMade) => {
  const found = patterns(places, birth);
  expect(found).toEqual(expect.arrayContaining(made));
  expect(found.filter((name) => (notMade as string[]).includes(name))).toEqual([]);
});
