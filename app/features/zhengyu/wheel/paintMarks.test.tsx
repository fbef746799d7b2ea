/*
 * Checks `paintMarks` on a real canvas by asking whether three pixels to the right of the centre
 * have any opacity. Colours are not compared.
 */
import { expect, test } from "vitest";
import { disc, type Mark, ring, SIDE, spoke, write } from "./Mark.ts";
import { paintMarks } from "./paintMarks.ts";

/** What is painted in the centre, half-way to 100 units from it, and there. */
function painted(mark: Mark): string {
  // As wide as SIDE, so that a unit is one pixel.
  const context = Object.assign(document.createElement("canvas"), { width: SIDE, height: SIDE }).getContext("2d");
  if (!context) return "";
  paintMarks(context, { width: SIDE, height: SIDE }, [mark]);
  return [0, 50, 100].map((x) => (context.getImageData(SIDE / 2 + x, SIDE / 2, 1, 1).data[3] ? "x" : "-")).join("");
}

test("a disc is full, a ring is empty, and lines and signs stand where they belong", () => {
  // The radius is 101 because the pixel at 100 has to lie inside.
  expect(painted(disc(101, "textPrimary"))).toBe("xxx");
  expect(painted(ring(100, "textPrimary", 4))).toBe("--x");
  expect(painted(spoke(0, 40, 60, "textPrimary", 4))).toBe("-x-");
  expect(painted(write("■", { x: 100, y: 0 }, 40, "textPrimary"))).toBe("--x");
});
