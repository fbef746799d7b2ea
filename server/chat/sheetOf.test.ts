/*
 * Checks what a sheet holds and leaves out by age, death and unknown hour, and that questions
 * about the app or for help bring known facts.
 */
import { expect, test } from "vitest";
import { now, testPerson } from "../readings/testPerson.ts";
import { sheetOf } from "./sheetOf.ts";
import { testTalk } from "./testTalk.ts";

const TOLD = /^2027丁未\|/m;
/**
 * As something to have, one of these alternatives is enough; as something not to have, all of them
 * must be absent.
 */
const OF_LOVE = /^感情|\|感情|财运：|\d\|.*桃花|领证结婚/m;

test.each([
  { who: "an adult", born: "2001-05-20 10:30", has: [TOLD, /^2028年12月\|/m, OF_LOVE, /搬家1月5日周二/, /命宫天梁/] },
  { who: "a child", born: "2020-05-20 10:30", has: [TOLD, /\|学业/, /搬家2月/], hasNot: [OF_LOVE, /^事业/m] },
  {
    who: "somebody of sixteen",
    born: "2010-05-20 10:30",
    has: [/未成年/, /^事业/m],
    hasNot: [/^感情|\|感情|领证结婚/m],
  },
  {
    who: "an ancestor",
    born: "1880-05-20 10:30",
    has: [/^一生大运：1885/m, /安葬1月/],
    hasNot: [TOLD, /幸运数字|搬家\d/],
  },
])("a model is told of $who what the charts tell now, and no more", ({ born, has, hasNot = [] }) => {
  const sheet = sheetOf(testPerson(born), now);
  for (const part of has) expect(sheet).toMatch(part);
  for (const part of hasNot) expect(sheet).not.toMatch(part);
});

test("without an hour nothing is told that needs one", () => {
  const sheet = sheetOf(testPerson("2001-05-20 10:30", { hourUnknown: 1 }), now);
  // 命宫 may still stand before 和, because the sheet then says that 命宫和紫微 cannot be worked out.
  expect(sheet).not.toMatch(/ 丁巳|时柱丁|命宫[^和]/);
});

test.each([
  ["怎么改成繁体", "“设置”"],
  ["怀孕被辞退", "12333"],
  ["怎么新建档案", "点右上角，新增一份"],
])("to %s a model hears what the program knows, and need not invent it", (question, known) => {
  const { facts } = testTalk(testPerson("2001-05-20 10:30"))(question);
  expect(facts[0]).toContain(known);
});
