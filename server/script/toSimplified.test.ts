import { expect, test } from "vitest";
import { toSimplified } from "./toSimplified.ts";

test("么 is the same word in either script", () => {
  expect(toSimplified("他愛我麼？他爱我么？")).toBe("他爱我么？他爱我么？");
});
