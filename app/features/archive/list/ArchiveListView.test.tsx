import { expect, test } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import type { SentRequest } from "#app/platform/fakeHttp.ts";
import { openInTest } from "#app/widgets/openInTest.tsx";
import { ArchivePage } from "../ArchivePage.tsx";

test("whoever is at the end of a long list at once gets its next page", async () => {
  const { auth } = await testAccount({
    "/member/archive/searchV2": ({ body }: SentRequest) => {
      const { pageNum, pageSize } = body as { pageNum: number; pageSize: number };
      const archiveVoList = Array.from({ length: pageSize }, (_, i) => ({ id: pageNum * pageSize + i, name: "李" }));
      return { paged: true, pageNum, hasMore: pageNum < 3, total: 300, groups: [{ firstPinyin: "L", archiveVoList }] };
    },
    "/member/tag": [],
    "/member/archive/hasXgz": 0,
  });
  await auth.login("S");
  await openInTest(
    <div style={{ height: 600 }}>
      <ArchivePage />
    </div>,
  );
  const list = () => document.querySelector("[data-archive]")?.closest("[class*=list]");
  await expect.poll(list).toBeTruthy();
  const first = list()?.scrollHeight ?? 0;
  list()?.scrollTo({ top: first });
  await expect.poll(() => list()?.scrollHeight).toBeGreaterThan(1.9 * first);
});
