import { expect, test } from "vitest";
import { Latest } from "./Latest.ts";

test("only the answer to the newest question counts, however late the others come or fail", async () => {
  const latest = new Latest();
  let answerFirst = (_: string) => {};
  const first = latest.of(
    new Promise<string>((resolve) => {
      answerFirst = resolve;
    }),
  );
  const failing = latest.of(Promise.reject(new Error("offline")));
  const last = latest.of(Promise.resolve("new"));
  answerFirst("old");
  expect(await Promise.all([first, failing, last])).toEqual([undefined, undefined, "new"]);

  const dropped = latest.of(Promise.resolve("gone"));
  latest.drop();
  expect(await dropped).toBeUndefined();
});
