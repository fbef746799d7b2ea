import { expect, test } from "vitest";
import { pageOf } from "#app/core/PagedList.ts";
import { inParts } from "./inParts.ts";

const rows = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, i) => ({ id: String(first + i) }));
const stored = rows(1, 2500);
const ok = { success: true, code: 200, msg: "" } as const;

/** Refuses longer pages, as the server does. */
const ask = async (pageNum: number, pageSize: number) =>
  pageSize > 1000
    ? { success: false as const, code: 400, msg: "请求内容有误" }
    : { ...ok, data: stored.slice((pageNum - 1) * pageSize, pageNum * pageSize) };

test.each([
  [15, true],
  [1005, true],
  [2000, true],
  [2505, false],
])("a first page of %i has all that there is, and says whether more follows", async (pageSize, hasMore) => {
  const { data = [] } = await inParts(ask)(1, pageSize);
  expect(pageOf(data, pageSize)).toEqual({ items: stored.slice(0, pageSize), hasMore });
});

test("whoever stands before the first page takes no room from others, and nobody comes twice", async () => {
  const pinned = rows(9001, 9300);
  const search = inParts(async (pageNum) => {
    // One was added after the first part was read.
    const items = pageNum === 1 ? [...pinned, ...rows(1, 1000)] : rows(1000, 1999);
    return { ...ok, data: { items, hasMore: true } };
  });
  expect(await search(1, 1200)).toMatchObject({ data: { items: [...pinned, ...rows(1, 1199)], hasMore: true } });
});
