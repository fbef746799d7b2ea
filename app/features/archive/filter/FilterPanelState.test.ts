/*
 * Runs the panel state against canned account answers and checks what it writes into the filter of
 * the search. Two orders of events matter here: a helper chosen before the person has arrived, and
 * a person chosen while the default one is still being fetched. The remaining cases cover a panel
 * built on a filter that is already set, and an account without births.
 */
import { expect, test } from "vitest";
import { testAccount } from "#app/core/testAccount.ts";
import { ArchiveSearch } from "../ArchiveSearch.ts";
import { FilterPanelState } from "./FilterPanelState.ts";

/**
 * The entries of `more` are spread last, so a test can replace one of the default answers by
 * giving the same path.
 */
async function openPanel(more = {}) {
  const app = await testAccount({
    "/member/archive/searchV2": { paged: false, groups: [], total: 0 },
    "/member/archive/defaultArchive": { id: 7, name: "李白" },
    ...more,
  });
  // The panel writes into this same search, so the tests read results from `search.filter` instead
  // of from the panel.
  const { state: search } = app.open("/archive", () => new ArchiveSearch(""));
  return { ...app, search, panel: new FilterPanelState(search) };
}

test("helpers are looked for only when it is known for whom and which ones", async () => {
  const { search, panel } = await openPanel();
  await expect.poll(() => panel.person?.name).toBe("李白");
  expect(search.hasFilter).toBe(false);
  panel.chooseHelper("2");
  expect(search.filter).toEqual({ archiveId: "7", guiRenType: "2" });
  panel.choosePerson({ id: "8", name: "杜甫" });
  expect(search.filter).toEqual({ archiveId: "8", guiRenType: "2" });
  // The second tap on "2" empties the helper, which takes both keys out of the filter, while the
  // person stays for the next choice.
  panel.chooseHelper("2");
  expect([search.filter, panel.person?.name]).toEqual([{}, "杜甫"]);
});

test("what is chosen while the first person is still on its way counts", async () => {
  // Requests are held here until the test releases them, which fixes the order of answer and tap.
  const answers: ((person: unknown) => void)[] = [];
  const { search, panel } = await openPanel({
    "/member/archive/defaultArchive": () => new Promise((answer) => answers.push(answer)),
  });
  const arrives = async () => {
    await expect.poll(() => answers.length).toBe(1);
    answers.pop()?.({ id: 7, name: "李白" });
    // Gives the released answer time to run through the panel; without it the check below could
    // pass before a late answer had a chance to overwrite anything.
    await new Promise((resolve) => setTimeout(resolve, 20));
  };
  // Nobody is known yet, so this tap only stores the helper; the filter follows when the person
  // arrives.
  panel.chooseHelper("2");
  await arrives();
  expect(search.filter).toEqual({ archiveId: "7", guiRenType: "2" });

  panel.reset();
  // Drops the lookup that the reset has just started, so its answer, person 7, must not replace
  // person 8.
  panel.choosePerson({ id: "8", name: "杜甫" });
  await arrives();
  expect(panel.person?.name).toBe("杜甫");
});

test("a panel that opens again knows the person by its own record, however many there are", async () => {
  const { search } = await openPanel({ "/member/archive/8": { id: 8, name: "杜甫" } });
  search.setFilter({ archiveId: "8", guiRenType: "1", gender: "1" });
  // A second state on the same search stands for the reopened panel: it takes "1" and "8" from the
  // filter and looks the person up by id instead of asking for the default.
  const later = new FilterPanelState(search);
  await expect.poll(() => later.person?.name).toBe("杜甫");
  expect(later.helper).toBe("1");
  later.reset();
  expect(search.filter).toEqual({});
  await expect.poll(() => later.person?.name).toBe("李白");
});

test("only who keeps nobody is asked for a first birth", async () => {
  // A successful answer of null means that there is no birth; a failed one would leave `hasNobody`
  // as it was.
  const { panel } = await openPanel({ "/member/archive/defaultArchive": null });
  await expect.poll(() => panel.hasNobody).toBe(true);
});
