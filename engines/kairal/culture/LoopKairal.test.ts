/*
 * Checks the rules shared by the calendar's cycles: indices fold, steps can be counted either way,
 * foreign names are refused and equality goes by text.
 */
import { expect, test } from "vitest";
import { EarthBranch, HeavenStem, SolarTerm } from "../index.ts";

// toBe tells 0 from −0, so −12 also guards against a bare remainder, which would give −0.
test.each([
  [-1, 11],
  [12, 0],
  [25, 1],
  [-12, 0],
])("index %i is folded into the cycle of twelve as %i", (index, folded) => {
  expect(new EarthBranch(index).getIndex()).toBe(folded);
});

test("counts the steps to a place forward or backward", () => {
  const branch = new EarthBranch(3);
  // From 3 to 1 it is 10 steps forward through 11 and 0, or 2 back; a place is 0 steps from
  // itself.
  expect([branch.stepsTo(1), branch.stepsBackTo(1)]).toEqual([10, -2]);
  expect([branch.stepsTo(3), branch.stepsBackTo(3)]).toEqual([0, 0]);
});

test("refuses a name of another cycle", () => {
  expect(() => HeavenStem.fromName("子")).toThrow("illegal name: 子");
});

test("compares by text alone", () => {
  const [hidden] = EarthBranch.fromName("寅").getHideHeavenStems();
  expect(hidden?.equals(HeavenStem.fromName("甲"))).toBe(true);
  expect(new SolarTerm(2023, 0).equals(new SolarTerm(2024, 0))).toBe(true);
  // A plain string is never equal, even with the same text, because equals demands an
  // AbstractCulture.
  expect(HeavenStem.fromName("甲").equals("甲")).toBe(false);
});
