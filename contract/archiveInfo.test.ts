import { expect, test } from "vitest";
import { ArchiveInfo } from "./archiveInfo.ts";

const element = { name: "木", num: 2, cangGanNum: 5, shiShen: "食伤", ratio: 25 };
const role = { title: "用神", wuXing: "水", desc: "比劫" };
const gua = { gua: "艮", summary: "", suggestion: "", directions: [] };

test.each([
  ["numbers where texts stand", { age: 30, tongDang: 62.5 }, { age: "30", tongDang: "62.5" }],
  ["the other name of the animal", { shengXiao: "蛇" }, { shengxiao: "蛇" }],
  ["both names of the animal", { shengxiao: "马", shengXiao: "蛇" }, { shengxiao: "马" }],
  ["pillars as a text", { tianGan: " 辛癸癸丁 " }, { tianGan: ["辛", "癸", "癸", "丁"] }],
  ["no pillars", { tianGan: "", diZhi: [] }, { tianGan: undefined, diZhi: undefined }],
  ["null", { name: null, wuXing: null }, { name: undefined, wuXing: undefined }],
  ["a life gua that is none", { benmingguaExplanation: "艮" }, { benmingguaExplanation: undefined }],
  ["a role without a ten god", { xiJiList: [role] }, { xiJiList: [role] }],
  [
    "a name with gaps",
    { nameWxList: null, name_wx_list: [{ text: "李", wuXing: " 木 " }, { text: "", wuxing: "火" }, "明"] },
    { nameWxList: [{ text: "李", wuxing: "木" }] },
  ],
])("%s can be read", (_, given, read) => {
  expect(ArchiveInfo.parse(given)).toMatchObject(read);
});

test.each([
  ["gender as text", { gender: "1" }],
  ["a number as name", { name: 5 }],
  ["half an element", { wuXing: [{ ...element, num: 2.5 }] }],
  ["an element without its share", { wuXing: [{ ...element, ratio: undefined }] }],
  ["a role without its group", { xiJiList: [{ ...role, desc: undefined }] }],
  ["a life gua without advice", { benmingguaExplanation: { ...gua, suggestion: undefined } }],
])("%s spoils the answer", (_, given) => {
  const whole = { gender: 1, name: "李", wuXing: [element], xiJiList: [role], benmingguaExplanation: gua };
  expect(ArchiveInfo.safeParse(whole).success).toBe(true);
  expect(ArchiveInfo.safeParse({ ...whole, ...given }).success).toBe(false);
});
