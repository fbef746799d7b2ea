import { expect, test } from "vitest";
import { bodyOf, integerOf, textsOf } from "./messageTexts.ts";

test("a message is read from a map, from the JSON text of one and from plain text", () => {
  const messages: [message: object, texts: object][] = [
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
      { title: "另", preview: "hello" },
    ],
    [{ content: "[1]" }, { title: "新增邀请填写档案", preview: "" }],
    [{ content: { text: "null", desc: " ", body: "正文" } }, { preview: "正文" }],
    [{ createTime: "2025-3-5 10:20:00" }, { date: "2025.03.05" }],
    [{ createTime: "于 2025/1/2" }, { date: "2025.01.02" }],
    [{ createTime: " yesterday " }, { date: "yesterday" }],
    [{}, { archiveId: "", date: "", preview: "" }],
  ];
  for (const [message, texts] of messages) expect(textsOf({ ...message })).toMatchObject(texts);
});

test("without a text of its own a message tells whom it is about", () => {
  expect(bodyOf(textsOf({ content: { name: "张三", wxName: "小明" } }))).toBe("档案名：张三\n微信昵称：小明");
  expect(bodyOf(textsOf({ content: { name: "张三", body: "正文" } }))).toBe("正文");
});

test("numbers come in every form", () => {
  const values = [
    [3, 3],
    [2.9, 2],
    ["12", 12],
    ["2.9", 0],
    [null, 0],
    [undefined, 0],
    ["", 0],
    [Number.NaN, 0],
  ];
  for (const [value, number] of values) expect(integerOf(value)).toBe(number);
});
