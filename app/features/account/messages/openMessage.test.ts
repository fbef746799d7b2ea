import { expect, test } from "vitest";
import { refused, testAccount } from "#app/core/testAccount.ts";
import { openMessageById, openPush } from "./openMessage.ts";
import { readPush } from "./readPush.ts";

const empty = { type: "", messageId: "", archiveId: "", title: "", content: "", createTime: "" };

test.each([
  [{ payload: '{"type":"invitation","archiveId":" 7 "}' }, { type: "invitation", archiveId: "7" }],
  [
    { payload: '{"title":"甲"}', messageId: 5 },
    { messageId: "5", title: "甲", content: "甲" },
  ],
  ["明天开会", { title: "明天开会", content: "明天开会" }],
  [{ payloadMsg: "明天开会" }, { title: "明天开会", content: "明天开会" }],
  [
    { content: { type: "REMINDER" }, title: "乙", createTime: "2025/3/5 10:20" },
    { type: "reminder", title: "乙", content: "乙", createTime: "2025/3/5 10:20" },
  ],
  [null, undefined],
  [5, undefined],
  ["{}", undefined],
  ["", undefined],
])("a notification that carries %j", (raw, read) => {
  expect(readPush(raw)).toEqual(read && { ...empty, ...read });
});

test("a notification opens its message, or what it says itself", async () => {
  const app = await testAccount({
    "/sys/message/read/5": { id: 5, type: 1, readStatus: 1, content: { archiveId: 7 } },
    "/sys/message/read/6": refused("消息不存在", 410),
    "/sys/message/unReadNum": 0,
    "/member/archive/7": { id: 7 },
  });
  await app.auth.login("S");
  await openMessageById("5");
  expect(app.routes().at(-1)).toMatch(/^\/detail\?archiveId=7/);
  await openMessageById("6");
  expect(app.routes().at(-1)).toBe("/message");
  await openPush({ content: { type: "reminder" }, title: "乙", createTime: "2025/3/5 10:20" });
  expect(app.navigator.top).toMatchObject({
    name: "/message/detail",
    argument: { title: "乙", content: "乙", date: "2025.03.05" },
  });
  const open = app.routes().length;
  await openPush("明天开会");
  expect(app.routes()).toHaveLength(open);
});
