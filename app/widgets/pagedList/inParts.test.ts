import { expect, test } from "vitest";
import { inParts } from "./inParts.ts";

const stored = Array.from({ length: 2500 }, (_, i) => i);

/** Refuses longer pages, as the server does. */
const ask = inParts(async (pageNum, pageSize) =>
  pageSize > 1000
    ? { success: false as const, code: 400, msg: "请求内容有误" }
    : { success: true as const, code: 200, msg: "", data: stored.slice((pageNum - 1) * pageSize, pageNum * pageSize) },
);

test.each([15, 1005, 2000, 2505])("a first page of %i has all that there is", async (pageSize) => {
  expect(await ask(1, pageSize)).toMatchObject({ data: stored.slice(0, pageSize) });
});
