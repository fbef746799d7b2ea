import { beforeEach, expect, test } from "vitest";
import { fakePlatform } from "#app/platform/fakePlatform.ts";
import { setPlatform } from "#app/platform/platform.ts";
import type { HttpResult } from "#contract/HttpResult.ts";
import { PagedList } from "./PagedList.ts";
import { SnackbarUtil } from "./SnackbarUtil.ts";

let records: { id: string }[];
let asked: string[];
let isOffline: boolean;
let list: PagedList<{ id: string }>;

const ok = { success: true, code: 200, msg: "" } as const;
const refusal = (code: number): HttpResult<never> => ({ success: false, code, msg: "网络异常" });

beforeEach(async () => {
  setPlatform(fakePlatform());
  records = Array.from({ length: 45 }, (_, index) => ({ id: String(45 - index) }));
  asked = [];
  isOffline = false;
  list = new PagedList(async (page, size) => {
    asked.push(`${page}/${size}`);
    return isOffline ? refusal(-1) : { ...ok, data: records.slice((page - 1) * size, page * size) };
  }, 15);
  await expect.poll(() => list.items.length).toBe(15);
});

const shown = () => list.items.map(({ id }) => Number(id));
const drop = (id: string) => async () => {
  records = records.filter((record) => record.id !== id);
  return { ...ok, data: null };
};

test("pages follow each other until one is not full", async () => {
  records = records.slice(0, 20);
  for (let i = 0; i < 3; i++) await list.loadNext();
  expect([shown().length, list.hasMore, asked]).toEqual([20, false, ["1/15", "2/15"]]);
});

test("a record that came meanwhile shows none of the others twice", async () => {
  records = [{ id: "46" }, ...records];
  await list.loadNext();
  expect(new Set(shown()).size).toBe(shown().length);
});

test("a load that fails says so once, keeps what is there and can be tried again", async () => {
  isOffline = true;
  await list.loadNext();
  expect([shown().length, list.hasFailed, SnackbarUtil.message?.text]).toEqual([15, true, "网络异常"]);
  isOffline = false;
  await list.loadNext();
  expect([shown().length, list.hasFailed, shown()[15]]).toEqual([30, false, 30]);
});

test("after a deletion as many are shown as before, asked for at once, and nothing is lost behind them", async () => {
  await list.loadNext();
  await list.remove({ id: "40" }, drop("40"));
  expect([shown().length, shown().at(-1), asked.at(-1)]).toEqual([30, 15, "1/30"]);
  await list.loadNext();
  expect(shown()).toEqual(records.map(({ id }) => Number(id)));
});

test("when the list cannot be asked for after a deletion, the next try does that first", async () => {
  isOffline = true;
  await list.remove({ id: "40" }, drop("40"));
  expect([shown().length, list.hasFailed]).toEqual([14, true]);
  isOffline = false;
  await list.loadNext();
  await list.loadNext();
  expect(shown()).toEqual(records.slice(0, 30).map(({ id }) => Number(id)));
});

test("what the server does not have any more goes too, and what it refuses to delete stays", async () => {
  records = records.slice(1);
  await list.remove({ id: "45" }, async () => refusal(410));
  await list.remove({ id: "44" }, async () => refusal(400));
  expect(shown()[0]).toBe(44);
});
