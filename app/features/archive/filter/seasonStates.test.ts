/*
 * Checks the five-state order from different starting states; 休 at 土, for instance, makes 金 the
 * strongest.
 */
import { expect, test } from "vitest";
import { elementsBySeason } from "./seasonStates.ts";

test.each([
  ["休", "土", "金水土火木"],
  ["旺", "木", "木火水金土"],
  ["死", "土", "木火水金土"],
  ["囚", "木", "土金火木水"],
] as const)("when %s is %s the states are %s", (state, element, all) => {
  expect(elementsBySeason(state, element)).toBe(all);
});
