import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { PagedList } from "#app/core/PagedList.ts";
import type { HttpResult } from "#contract/HttpResult.ts";
import { openInTest } from "../openInTest.tsx";
import { PagedListView } from "./PagedListView.tsx";

const pageOf = (first: number): HttpResult<{ id: string }[]> => ({
  success: true,
  code: 200,
  msg: "",
  data: [first, first + 1, first + 2].map((id) => ({ id: String(id) })),
});

test.each([
  ["alone on a page", { height: 600, overflow: "auto" }],
  ["below a header", { display: "flex", flexDirection: "column", height: 600 }],
] as const)("%s a list loads on until it fills the screen, and after a failure waits for a tap", async (_, place) => {
  const asked: number[] = [];
  let isOffline = false;
  const list = new PagedList(async (pageNum) => {
    asked.push(pageNum);
    isOffline = asked.length === 2;
    return isOffline ? { success: false, code: -1, msg: "网络异常" } : pageOf(pageNum * 3);
  }, 3);
  await openInTest(
    <div style={place}>
      <PagedListView list={list} placeholder="…" emptyText="暂无记录">
        {({ id }) => <p style={{ height: 60 }}>{id}</p>}
      </PagedListView>
    </div>,
  );
  const retry = page.getByRole("button", { name: "重新加载" });
  await expect.element(retry).toBeVisible();
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(asked).toEqual([1, 2]);
  await retry.click();
  await expect.poll(() => list.items.length).toBeGreaterThan(9);
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(asked.length).toBeLessThan(8);
});
