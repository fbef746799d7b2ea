/*
 * Runs the page state against a test account whose answers are set here, with no component drawn.
 * The state begins to load in its constructor, so the tests poll until the people are there before
 * they act. They then follow a chart from its making through hiding, reloading, settings and
 * renaming, down to an answer that fails.
 */
import { expect, test } from "vitest";
import { maskedName } from "#app/charts/detail/mask.ts";
import { settingsInTest } from "#app/core/settings/settingsInTest.ts";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { ChartsPageState } from "./ChartsPageState.ts";

/**
 * The first person has no archiveId, so place 0 can have no chart and loading settles on place 1.
 */
const people = [
  { name: "甲", gender: 0 },
  { archiveId: "2", name: "乙", gender: 1 },
  { archiveId: "3", name: "丙", gender: 0 },
];

/**
 * A detail given as a function is asked at each request, which lets a test change the answer
 * later. The address stands for what a reload would open.
 */
async function open(detail: unknown = () => ({ id: "9", archiveDetailList: people }), address = "/multi-pan/info") {
  const account = await testAccount({ "/member/multi/detail/9": detail });
  await account.auth.login("S");
  const { choose } = settingsInTest({ paiPanEnter: 3 });
  return { ...account, choose, ...account.open(address, (page) => new ChartsPageState(page, "9")) };
}

test("a chart is made when it is first shown, and then stays; those of one person share the record", async () => {
  const { state } = await open();
  await expect.poll(() => state.people?.length).toBe(3);
  // Of the first person nothing is left to be charted.
  expect([state.place, state.charts.size]).toEqual([1, 1]);
  // Tab 3 comes from paiPanEnter, which counts for bazi only; other systems begin at tab 0.
  const first = state.chart;
  expect([first?.record.archiveId, first?.tabIndex, first?.isInSight]).toEqual(["2", 3, true]);
  state.changeMode("ziwei");
  expect([first?.isInSight, state.chart?.record === first?.record, state.chart?.system.name]).toEqual([
    false,
    true,
    "紫微",
  ]);
  state.selectPerson(2);
  state.selectPerson(1);
  state.changeMode("bazi");
  // Three charts were made: bazi and ziwei of archive 2, and ziwei of archive 3. Going back to
  // bazi finds the first one again by its key.
  expect([state.chart === first, first?.isInSight, state.charts.size]).toEqual([true, true, 3]);
});

test("a reload shows the same chart of the same person", async () => {
  const { state, page } = await open();
  await expect.poll(() => state.people?.length).toBe(3);
  state.selectPerson(2);
  state.chart?.selectTab(2);
  // The page's name carries mode, archiveId and tab, so a new state opened at it has all it needs.
  const again = await open(undefined, page.name);
  await expect.poll(() => again.state.people?.length).toBe(3);
  expect([again.state.mode, again.state.place, again.state.chart?.tabIndex]).toEqual(["bazi", 2, 2]);
  state.changeMode("ziwei");
  const ziwei = await open(undefined, page.name);
  await expect.poll(() => ziwei.state.chart?.system.name).toBe("紫微");
});

test("a setting that changes in one chart reaches the other people's", async () => {
  const { state, choose } = await open();
  await expect.poll(() => state.people?.length).toBe(3);
  const told: string[] = [];
  for (const place of [1, 2]) {
    state.selectPerson(place);
    const { record } = state.chart ?? {};
    record?.onChange((change) => told.push(`${record.archiveId} ${change}`));
  }
  choose({ paiPanEnter: 2 });
  // Place 2, archive 3, is in sight and is passed over, so the one record told is that of archive
  // 2.
  expect(told).toEqual(["2 settings"]);
});

test("who was renamed in a chart is called so at once", async () => {
  let names = people;
  const { state } = await open(() => ({ id: "9", archiveDetailList: names }));
  await expect.poll(() => state.people?.length).toBe(3);
  state.selectPerson(1);
  // The edit makes the state fetch the set again, and this is what it then gets.
  names = people.map((person) => ({ ...person, name: "改" }));
  state.chart?.record.edited();
  await expect.poll(() => state.people?.[1]?.name).toBe("改");
});

test("a closed eye hides the name above the charts too", async () => {
  const { state } = await open();
  await expect.poll(() => state.people?.length).toBe(3);
  state.selectPerson(1);
  Object.assign(state.chart?.record ?? {}, { isAnonymous: true });
  expect(state.people?.map((person) => state.titleOf(person))).toEqual(["甲", maskedName("乙"), "丙"]);
});

test("a set that cannot be loaded can be tried again, one that is deleted not", async () => {
  let answer: unknown = refused("网络异常", -1);
  const { state, page } = await open(() => answer);
  await expect.poll(() => state.hasFailed).toBe(true);
  // Only the code for a deleted record fills page.missing; other failures leave the page open to
  // another try.
  expect(page.missing).toBeUndefined();
  answer = refused("记录不存在或已删除", 410);
  await state.load();
  expect(page.missing).toBe("记录不存在或已删除");
});
