import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { testAccount } from "#app/core/testAccount.ts";
import type { SentRequest } from "#app/platform/fakeHttp.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { ArchivePage } from "./ArchivePage.tsx";

interface Search {
  name?: string;
  pageNum: number;
  pageSize: number;
}

async function openArchive(answer: (search: Search) => unknown) {
  const { auth } = await testAccount({
    "/member/archive/searchV2": ({ body }: SentRequest) => answer(body as Search),
    "/member/tag": [],
    "/member/archive/hasXgz": 0,
  });
  await auth.login("S");
  await openInTest(
    <div style={{ height: 600 }}>
      <ArchivePage />
    </div>,
  );
}

test("whoever is at the end of a long list at once gets its next page", async () => {
  await openArchive(({ pageNum, pageSize }) => {
    const archiveVoList = Array.from({ length: pageSize }, (_, i) => ({ id: pageNum * pageSize + i, name: "李" }));
    return { paged: true, pageNum, hasMore: pageNum < 3, total: 300, groups: [{ firstPinyin: "L", archiveVoList }] };
  });
  const list = () => document.querySelector("[data-archive]")?.closest("[class*=list]");
  await expect.poll(list).toBeTruthy();
  const first = list()?.scrollHeight ?? 0;
  list()?.scrollTo({ top: first });
  await expect.poll(() => list()?.scrollHeight).toBeGreaterThan(1.9 * first);
});

test("nobody is told that the archive is empty while a search that found nothing is being cleared", async () => {
  const li = { paged: false, total: 1, groups: [{ firstPinyin: "L", archiveVoList: [{ id: 1, name: "李白" }] }] };
  let show = (_: unknown) => {};
  let isSlow = false;
  await openArchive(({ name }) => {
    if (name) return { paged: false, total: 0, groups: [] };
    return isSlow ? new Promise((resolve) => (show = resolve)) : li;
  });
  const found = page.getByText("李白");
  await expect.element(found).toBeVisible();
  isSlow = true;
  await page.getByRole("textbox", { name: "搜索" }).fill("杜");
  const nothing = page.getByText("暂无数据");
  await expect.element(nothing).toBeVisible();
  await page.getByRole("button", { name: "清空" }).click();
  await expect.element(nothing).toBeVisible();
  show(li);
  await expect.element(found).toBeVisible();
});

test("the index marks the letter at the top, also when others have come there without a scroll", async () => {
  await openArchive(({ name = "" }) => {
    const births = (firstPinyin: string) => ({
      firstPinyin,
      archiveVoList: Array.from({ length: 20 }, (_, i) => ({ id: `${firstPinyin}${i}`, name: firstPinyin })),
    });
    return {
      paged: false,
      total: 40,
      groups: Array.from("AL")
        .filter((letter) => letter.includes(name))
        .map(births),
    };
  });
  const marked = () => document.querySelector("[data-current=true]")?.textContent;
  await expect.poll(marked).toBe("A");
  document.querySelector("[data-archive]")?.closest("[class*=list]")?.scrollTo({ top: 2000 });
  await expect.poll(marked).toBe("L");
  const search = page.getByRole("textbox", { name: "搜索" });
  await search.fill("L");
  await expect.poll(() => document.querySelectorAll("[data-current]").length).toBe(1);
  await search.fill("");
  await expect.poll(marked).toBe("A");
});
