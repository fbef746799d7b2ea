import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import type { SentRequest } from "#app/platform/fakeHttp.ts";
import { HttpFailure } from "#app/platform/http.ts";
import { getSearchHistory, saveSearchHistory } from "#app/records/searchHistory.ts";
import { ArchivePageState } from "./ArchivePageState.ts";

interface Search {
  name?: string;
  pageNum: number;
  pageSize: number;
}

const rows = (count: number, first = 1) =>
  Array.from({ length: count }, (_, i) => ({ id: first + i, name: `第${first + i}人` }));
const whole = (count: number) => ({
  paged: false,
  total: count,
  groups: [{ firstPinyin: "D", archiveVoList: rows(count) }],
});
const lost = () => {
  throw new HttpFailure("badResponse", { status: 502 });
};

async function openArchive(answer: (search: Search) => unknown, more = {}) {
  const app = await testAccount({
    "/member/archive/searchV2": ({ body }: SentRequest) => answer(body as Search),
    "/member/tag": [],
    "/member/archive/hasXgz": 0,
    ...more,
  });
  await app.auth.login("S");
  return { ...app, ...app.open("/archive", (page) => new ArchivePageState(page, {})) };
}
const shown = ({ search }: ArchivePageState) => search.list?.items.map(({ archive }) => archive.name);

test("whoever types sees what the last letters find, in whatever order the answers come", async () => {
  const waiting = new Map<string, (answer: unknown) => void>();
  const { state } = await openArchive(({ name = "" }) => new Promise((answer) => waiting.set(name, answer)));
  for (const name of ["a", "ab", "abc"]) state.search.setName(name);
  await expect.poll(() => waiting.size).toBe(4);
  for (const name of ["abc", "", "ab", "a"]) {
    const archiveVoList = [{ id: 1, name }];
    waiting.get(name)?.({ paged: false, groups: [{ firstPinyin: "A", archiveVoList }] });
  }
  await expect.poll(() => shown(state)).toEqual(["abc"]);
});

test("a reload of the main page looks for the same births, and another session for all", async () => {
  const { state, auth, open, asked } = await openArchive(() => whole(1));
  state.search.setFilter({ gender: "1" });
  state.search.setName("某");
  const { state: reloaded } = open("/reloaded", (page) => new ArchivePageState(page, {}));
  const last = () => asked("/member/archive/searchV2").at(-1);
  expect(reloaded.search).toMatchObject({ name: "某", filter: { gender: "1" }, hasFilter: true });
  await expect.poll(last).toMatchObject({ name: "某", gender: "1" });
  await auth.login("T");
  await expect.poll(last).not.toHaveProperty("gender");
});

test("a long list stays through a new filter, a lost page and a second look", async () => {
  let isLost = false;
  const asked: string[] = [];
  const { state } = await openArchive(({ pageNum, pageSize }) => {
    asked.push(`${pageNum}/${pageSize}`);
    if (isLost) return lost();
    const archiveVoList = rows(pageSize, 1 + pageSize * (pageNum - 1));
    return { paged: true, pageNum, hasMore: true, total: 5000, groups: [{ firstPinyin: "D", archiveVoList }] };
  });
  await expect.poll(() => shown(state)).toHaveLength(100);

  // While the first page is on its way there is no next one.
  state.search.setFilter({ gender: "1" });
  await state.search.list?.loadNext();
  expect(shown(state)).toHaveLength(100);
  await expect.poll(() => state.search.list?.isLoading).toBe(false);

  isLost = true;
  await state.search.list?.loadNext();
  expect([shown(state)?.length, state.search.list?.hasFailed, state.search.isOutdated]).toEqual([100, true, false]);
  state.search.setName("某");
  await expect.poll(() => state.search.isOutdated).toBe(true);
  expect(shown(state)).toHaveLength(100);

  isLost = false;
  state.search.setName("");
  await expect.poll(() => state.search.list?.isLoading).toBe(false);
  await state.search.list?.loadNext();
  expect(shown(state)).toHaveLength(200);
  asked.length = 0;
  await state.search.refresh();
  expect([asked, shown(state)?.length]).toEqual([["1/200"], 200]);
});

test("whoever has scrolled far refreshes all of it in parts, and none follows once something else is searched", async () => {
  const asked: string[] = [];
  let wait: Promise<void> | undefined;
  const { state } = await openArchive(async ({ name = "", pageNum, pageSize }) => {
    asked.push(`${name}${pageNum}/${pageSize}`);
    await wait;
    const archiveVoList = rows(pageSize, 1 + pageSize * (pageNum - 1));
    return { paged: true, pageNum, hasMore: true, total: 5000, groups: [{ firstPinyin: "D", archiveVoList }] };
  });
  await expect.poll(() => shown(state)).toHaveLength(100);
  for (let page = 2; page <= 12; page++) await state.search.list?.loadNext();
  const all = shown(state);

  asked.length = 0;
  await state.search.refresh();
  expect([asked, shown(state)]).toEqual([["1/1000", "2/1000"], all]);
  await state.search.list?.loadNext();
  expect(shown(state)).toHaveLength(1300);

  asked.length = 0;
  let go = () => {};
  wait = new Promise((resolve) => (go = resolve));
  const refreshed = state.search.refresh();
  state.search.setName("某");
  go();
  await refreshed;
  await expect.poll(() => state.search.searchedBy.name).toBe("某");
  expect([asked, shown(state)?.length]).toEqual([["1/1000", "某1/100"], 100]);
});

test("a recent record is forgotten only when the server says that it is gone", async () => {
  let answer: unknown = lost;
  const { state, routes, told } = await openArchive(() => whole(1), {
    "/member/archive/7": () => (answer === lost ? lost() : answer),
  });
  const item = { id: "7", name: "李白", isMingRen: true };
  await saveSearchHistory(item);
  await state.openRecent(item);
  expect(routes().at(-1)).toMatch(/^\/detail\?archiveId=7&.*isMingRen=true$/);
  expect(await getSearchHistory()).toEqual([item]);
  answer = refused("档案不存在或已删除", 410);
  await state.openRecent(item);
  expect([told(), await getSearchHistory()]).toEqual(["档案不存在", []]);
});

test("a refused pin or deletion says why and leaves everything where it is", async () => {
  const { state, told, navigator } = await openArchive(() => whole(2), {
    "/member/archive/top": refused("请稍后重试"),
    "/member/archive/delete": refused("请稍后重试"),
  });
  await expect.poll(() => shown(state)).toHaveLength(2);
  await saveSearchHistory({ id: "1", name: "第1人", isMingRen: false });
  await state.setTop("1", 1);
  expect(told()).toBe("请稍后重试");
  const [item] = state.search.list?.items ?? [];
  if (!item) throw new Error("no item");
  const removing = state.remove(item);
  navigator.top?.close(true);
  await removing;
  expect([told(), shown(state)?.length, (await getSearchHistory()).length]).toEqual(["请稍后重试", 2, 1]);
});

test("the list of the last visit stands there until the server answers, and goes with the session", async () => {
  let isSilent = false;
  const first = await openArchive(() => (isSilent ? new Promise(() => {}) : whole(3)));
  await expect.poll(() => shown(first.state)).toHaveLength(3);
  await expect.poll(() => first.device.secrets.text("archive_list_cache_v1")).toBeDefined();
  isSilent = true;
  const later = new ArchivePageState(first.page, {});
  await expect.poll(() => shown(later)).toHaveLength(3);
  await first.auth.logout();
  expect([first.state.search.list, later.search.list]).toEqual([undefined, undefined]);
});

test("without the server nobody has the birthdays of another day", async () => {
  let answer: () => unknown = () => ({
    ...{ paged: false, total: 1 },
    groups: ["birthday", "D"].map((firstPinyin) => ({ firstPinyin, archiveVoList: rows(1) })),
  });
  const first = await openArchive(() => answer());
  await expect.poll(() => first.device.secrets.text("archive_list_cache_v1")).toBeDefined();
  answer = lost;
  const tags = ({ search }: ArchivePageState) => search.list?.items.map(({ tag }) => tag);
  const sameDay = new ArchivePageState(first.page, {});
  await expect.poll(() => tags(sameDay)).toEqual(["birthday", "D"]);
  await first.device.clock.advance(24 * 3_600_000);
  const nextDay = new ArchivePageState(first.page, {});
  await expect.poll(() => tags(nextDay)).toEqual(["D"]);
});

test("an empty list of the last visit does not say that there is nobody now", async () => {
  let isSilent = false;
  const first = await openArchive(() => (isSilent ? new Promise(() => {}) : whole(0)));
  await expect.poll(() => first.device.secrets.text("archive_list_cache_v1")).toBeDefined();
  isSilent = true;
  const later = new ArchivePageState(first.page, {});
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(later.search.isOpening).toBe(true);
});

test("whoever comes back to a list that did not load is not told that there is nobody, while it is asked for again", async () => {
  let answer: () => unknown = lost;
  const { state } = await openArchive(() => answer());
  await expect.poll(() => state.search.list?.hasFailed).toBe(true);
  answer = () => new Promise(() => {});
  void state.search.refresh();
  expect(state.search.isOpening).toBe(true);
});

test("an answer from before another library was looked at says nothing of this one", async () => {
  const answers: ((answer: unknown) => void)[] = [];
  const { state } = await openArchive(() => new Promise((answer) => answers.push(answer)));
  state.search.selectLibrary("2");
  state.search.selectLibrary("1");
  await expect.poll(() => answers.length).toBe(3);
  answers[0]?.(whole(1));
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(state.search.isOpening).toBe(true);
  answers[2]?.(whole(2));
  await expect.poll(() => shown(state)).toHaveLength(2);
  expect(state.search.isOpening).toBe(false);
});

test("famous people are in no group, so that a chosen one does not hide them", async () => {
  const asked: unknown[] = [];
  const { state } = await openArchive((search) => {
    asked.push(search);
    return whole(1);
  });
  state.search.setFilter({ tagId: "0", gender: "1" });
  state.search.selectLibrary("2");
  await expect.poll(() => asked.at(-1)).toMatchObject({ isMingRen: 1, gender: "1" });
  expect(asked.at(-1)).not.toHaveProperty("tagId");
});

test("a group that is deleted no longer keeps anybody out of the list", async () => {
  let groups = [{ id: "5", tagName: "同事" }];
  const { state } = await openArchive(() => whole(1), { "/member/tag": () => groups });
  state.search.setFilter({ tagId: "5", gender: "1" });
  await state.search.refresh();
  expect(state.search.filter).toEqual({ tagId: "5", gender: "1" });
  groups = [];
  await state.search.refresh();
  expect(state.search.filter).toEqual({ gender: "1" });
});
