import { expect, test } from "vitest";
import { compareSigns, type SignKind } from "./compareSigns.ts";

/** What several people are to each other, each named by a letter. "—" is what nobody knows. */
const told = (kind: SignKind, signs: string) =>
  compareSigns(
    Array.from(signs, (sign) => (sign === "—" ? undefined : sign)),
    kind,
  )
    .map(({ relation, indexList }) => relation + indexList.map((place) => "ABCDEF".charAt(place)).join(""))
    .join(" ");

test.each<[SignKind, string, string]>([
  ["stem", "辛丁", "丁克辛AB"],
  ["stem", "癸甲", ""],
  ["stem", "甲己甲", "同AC 合土ABC"],
  ["stem", "甲庚戊", "冲AB 甲克戊AC"],

  ["branch", "辰辰", "同AB 刑AB"],
  ["branch", "巳丑", "拱合AB"],
  ["branch", "巳寅", "刑AB 害AB"],
  ["branch", "寅辰", ""],
  // A group of three joins all who belong to it; two of them are told apart only without the third.
  ["branch", "巳酉丑", "三合金ABC 暗合AB"],
  ["branch", "巳酉寅", "半合金AB 暗合AB 刑AC 害AC"],
  ["branch", "寅巳申寅", "同AD 合水BC 冲ACD 刑ABCD 害ABD 破BC"],
  ["branch", "子午子", "同AC 冲ABC"],

  ["animal", "巳酉丑", "三合ABC"],
  ["animal", "巳丑", "三合AB"],
  ["animal", "辰辰子", "同AB 三合ABC"],
  ["animal", "巳申", "六合AB 刑AB 破AB"],

  ["element", "火木", "木生火AB"],
  ["element", "火金木", "木生火AC 火克金AB 金克木BC"],
  ["element", "木火土金水", ""],
  ["element", "木火木金木", "同ACE"],

  ["branch", "—辰—辰", "同BD 刑BD"],
  ["element", "——", ""],
])("%s %s: %s", (kind, signs, relations) => {
  expect(told(kind, signs)).toBe(relations);
});

test("whoever stands first changes nothing between two", () => {
  const between = (pair: string) => told("branch", pair).split(" ").sort();
  for (const a of "子丑寅卯辰巳午未申酉戌亥")
    for (const b of "子丑寅卯辰巳午未申酉戌亥") expect(between(a + b)).toEqual(between(b + a));
});
