import { expect, test } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import { ArchivePageState } from "../ArchivePageState.ts";
import { FilterPanelState } from "./FilterPanelState.ts";

async function openPanel(more = {}) {
  const app = await testAccount({
    "/member/archive/searchV2": { paged: false, groups: [], total: 0 },
    "/member/archive/defaultArchive": { id: 7, name: "李白" },
    ...more,
  });
  const { state: page } = app.open("/archive", (page) => new ArchivePageState(page, {}));
  return { ...app, page, panel: new FilterPanelState(page) };
}

test("helpers are looked for only when it is known for whom and which ones", async () => {
  const { page, panel } = await openPanel();
  await expect.poll(() => panel.person?.name).toBe("李白");
  expect(page.hasFilter).toBe(false);
  panel.chooseHelper("2");
  expect(page.filter).toEqual({ archiveId: "7", guiRenType: "2" });
  panel.choosePerson({ id: "8", name: "杜甫" });
  expect(page.filter).toEqual({ archiveId: "8", guiRenType: "2" });
  panel.chooseHelper("2");
  expect([page.filter, panel.person?.name]).toEqual([{}, "杜甫"]);
});

test("a panel that opens again knows the person by its own record, however many there are", async () => {
  const { page } = await openPanel({ "/member/archive/8": { id: 8, name: "杜甫" } });
  page.setFilter({ archiveId: "8", guiRenType: "1", gender: "1" });
  const later = new FilterPanelState(page);
  await expect.poll(() => later.person?.name).toBe("杜甫");
  expect(later.helper).toBe("1");
  later.reset();
  expect(page.filter).toEqual({});
  await expect.poll(() => later.person?.name).toBe("李白");
});

test("only who keeps nobody is asked for a first birth", async () => {
  const { panel } = await openPanel({ "/member/archive/defaultArchive": null });
  await expect.poll(() => panel.hasNobody).toBe(true);
});
