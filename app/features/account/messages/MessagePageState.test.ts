import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import type { SentRequest } from "#app/platform/fakeHttp.ts";
import { EXPIRED } from "#contract/HttpResult.ts";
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
  return { ...app, ...app.open("/message", (page) => new MessagePageState(page)) };
}
const ids = ({ messages }: MessagePageState) => messages.items.map(({ id }) => id);

test("the list belongs to the chosen filter, however late an older one arrives", async () => {
  const waiting: ((messages: unknown) => void)[] = [];
  const { state } = await openMessages(() => new Promise((answer) => waiting.push(answer)));
  await expect.poll(() => waiting.length).toBe(1);
  const chosen = state.choose("archive");
  await expect.poll(() => waiting.length).toBe(2);
  waiting[1]?.(pageOf(100, 20, 1));
  await chosen;
  waiting[0]?.(pageOf(1, 20));
  const next = state.messages.loadNext();
  await expect.poll(() => waiting.length).toBe(3);
  const again = state.messages.loadFirst();
  await expect.poll(() => waiting.length).toBe(4);
  waiting[2]?.(pageOf(120, 20, 1));
  await next;
  waiting[3]?.(pageOf(100, 2, 1));
  await again;
  expect([ids(state), state.messages.hasMore]).toEqual([["100", "101"], false]);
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
  await expect.poll(() => app.state.messages.items.length).toBe(4);
  for (const message of app.state.messages.items) await app.state.open(message);
  expect(app.state.messages.items.map(({ readStatus }) => readStatus)).toEqual([1, 1, 1, 1]);
  expect(app.routes().slice(2)).toEqual(["/message/detail", "/detail?archiveId=123&paiPanEnter=1&detailEnter=1"]);
  expect(app.navigator.stack[2]?.argument).toEqual({ title: "提醒", date: "2025.01.02", content: "正文" });
  expect(app.told()).toBe("档案已删除");
  expect(app.asked("/sys/message/read/3")).toHaveLength(0);
});

test("a visitor who turns back from the login page is where he was before", async () => {
  const visitor = refused("请先登录", EXPIRED);
  const app = await testAccount({ "/sys/message/list": visitor, "/sys/message/unReadNums": visitor });
  app.open("/message", (page) => new MessagePageState(page));
  await expect.poll(() => app.routes().at(-1)).toContain("/login");
  app.navigator.back();
  await expect.poll(app.routes).toEqual(["/"]);
  expect(app.told()).toBeUndefined();
});
