import { expect, test } from "vitest";
import type { SentRequest } from "#app/platform/fakeHttp.ts";
import { refused, testAccount } from "../testAccount.ts";
import { MessagePageState } from "./MessagePageState.ts";

const pageOf = (first: number, count: number, type = 2) =>
  Array.from({ length: count }, (_, index) => ({ id: first + index, type, readStatus: 0, content: "内容" }));

async function openMessages(list: (query: SentRequest["query"]) => unknown, more = {}) {
  const answers = {
    "/sys/message/list": ({ query }: SentRequest) => list(query),
    "/sys/message/unReadNums": { all: 3, archive: "1", reminder: 2 },
    "/sys/message/unReadNum": 3,
    ...more,
  };
  const app = await testAccount(answers);
  await app.auth.login("S");
  return { ...app, ...app.open("/message", () => new MessagePageState()) };
}
const ids = ({ messages }: MessagePageState) => messages.map(({ id }) => id);

test("pages follow each other until one is not full", async () => {
  const { state, asked } = await openMessages(({ pageNum }) => (pageNum === "1" ? pageOf(1, 20) : []));
  await expect.poll(() => state.messages.length).toBe(20);
  expect([state.hasMore, state.unread]).toEqual([true, { all: 3, archive: 1, reminder: 2 }]);
  await state.loadNext();
  expect([state.messages.length, state.hasMore]).toEqual([20, false]);
  await state.loadNext();
  expect(asked("/sys/message/list")).toEqual([
    { pageNum: "1", pageSize: "20" },
    { pageNum: "2", pageSize: "20" },
  ]);
});

test("the list belongs to the chosen filter, however late an older one arrives", async () => {
  const waiting: ((messages: unknown) => void)[] = [];
  const { state } = await openMessages(() => new Promise((answer) => waiting.push(answer)));
  await expect.poll(() => waiting.length).toBe(1);
  const chosen = state.choose("archive");
  await expect.poll(() => waiting.length).toBe(2);
  waiting[1]?.(pageOf(100, 20, 1));
  await chosen;
  waiting[0]?.(pageOf(1, 20));
  const next = state.loadNext();
  await expect.poll(() => waiting.length).toBe(3);
  const again = state.loadFirst();
  await expect.poll(() => waiting.length).toBe(4);
  waiting[2]?.(pageOf(120, 20, 1));
  await next;
  waiting[3]?.(pageOf(100, 2, 1));
  await again;
  expect([ids(state), state.hasMore]).toEqual([["100", "101"], false]);
});

test("a load that fails says so, keeps what is there and can be tried again", async () => {
  let offline = false;
  const { state, told } = await openMessages(({ pageNum }) =>
    offline ? refused("网络异常") : pageOf(Number(pageNum) * 100, 20),
  );
  await expect.poll(() => state.messages.length).toBe(20);
  offline = true;
  await state.loadNext();
  expect([state.messages.length, state.hasFailed, told()]).toEqual([20, true, "网络异常"]);
  offline = false;
  await state.loadNext();
  expect([state.messages.length, state.hasFailed, ids(state)[20]]).toEqual([40, false, "200"]);
});

test("opening a message marks it read at once, and opens what it is about", async () => {
  const list = [
    { id: 1, type: 2, readStatus: 0, title: "提醒", content: "正文", createTime: "2025/1/2" },
    { id: 2, type: 1, readStatus: 0, archiveId: 123 },
    { id: 3, type: 1, readStatus: 1, archiveId: 9 },
    { id: 4, type: 1, readStatus: 0 },
  ];
  const read = Object.fromEntries(list.map(({ id }) => [`/sys/message/read/${id}`, null]));
  const records = { "/member/archive/123": { id: 123 }, "/member/archive/9": refused("") };
  const app = await openMessages(() => list, { ...read, ...records });
  await expect.poll(() => app.state.messages.length).toBe(4);
  for (const message of app.state.messages) await app.state.open(message);
  expect(app.state.messages.map(({ readStatus }) => readStatus)).toEqual([1, 1, 1, 1]);
  expect(app.routes().slice(2)).toEqual(["/message/detail", "/detail?archiveId=123&paiPanEnter=1&detailEnter=1"]);
  expect(app.navigator.stack[2]?.argument).toEqual({ title: "提醒", date: "2025.01.02", content: "正文" });
  expect(app.told()).toBe("档案已删除");
  expect(app.asked("/sys/message/read/3")).toHaveLength(0);
});
