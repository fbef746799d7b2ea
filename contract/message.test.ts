import { expect, test } from "vitest";
import { Message } from "./message.ts";

test("a message is read from a map, from the JSON text of one and from plain text", () => {
  const messages: [message: object, content: object][] = [
    [
      { content: { title: "标题", archiveId: 7 }, title: "另" },
      { title: "标题", archiveId: "7" },
    ],
    [
      { content: '{"archive_name":" 张三 ","nickName":"小明"}', archiveId: 123 },
      { archiveName: "张三", wxName: "小明", archiveId: "123" },
    ],
    [
      { content: "hello", title: "另" },
      { title: "另", content: "hello" },
    ],
    [{ content: "[1]" }, { title: "", content: "" }],
    [{ content: { text: "null", desc: " ", body: "正文" } }, { content: "正文" }],
    [{}, { archiveId: "", content: "" }],
  ];
  for (const [message, content] of messages) expect(Message.parse(message).content).toMatchObject(content);
});

test("what is no number counts as unread and of no known type", () => {
  expect(Message.parse({ id: 3, type: "2", readStatus: 1.9 })).toMatchObject({ id: "3", type: 2, readStatus: 1 });
  expect(Message.parse({ type: "2.9", readStatus: null })).toMatchObject({ id: "", type: 0, readStatus: 0 });
});
