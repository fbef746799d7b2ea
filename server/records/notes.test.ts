import { afterAll, beforeEach, expect, test } from "vitest";
import { LifeEvent, NoteFormData } from "#contract/notes.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
afterAll(() => server.close());
const member = await server.member("13900000001");

let archiveId: string;
beforeEach(async () => {
  archiveId = (await member<string>("/member/archive/save", { birthTime: "2001-05-20 10:30", zhenTaiYangShi: 0 })).data;
});

const noteOf = async (query = {}) =>
  NoteFormData.parse(
    (await member(`/member/archive/note?${new URLSearchParams({ archiveId, source: "1", ...query })}`)).data,
  );
const eventsOf = async (source = 1) =>
  LifeEvent.array().parse((await member(`/member/archive/event/list?archiveId=${archiveId}&source=${source}`)).data);
const marriage = { year: 2028, ganZhi: "戊申", yearType: 1, type: "结婚", content: "在北京\n初夏", key: "a" };
const saveEvent = (changes = {}, asker = member) =>
  asker("/member/archive/event/saveOrUpdate", { archiveId, source: 1, ...marriage, ...changes });

test("a note that is not sent stays, and an empty one clears it", async () => {
  const save = (notes: object) => member("/member/archive/note/save", { archiveId, source: 1, ...notes });
  await save({ health: "胃<b>不好", occupa: "教师" });
  await save({ occupa: "律师", health: null });
  expect(await noteOf({ source: "2" })).toMatchObject({ health: "胃<b>不好", occupa: "律师" });
  await save({ health: "" });
  expect((await noteOf()).health).toBe("");
  expect(await save({ liuQin: "字".repeat(501) })).toMatchObject({ success: false, msg: "内容过长，无法保存" });
});

test("the form judges as the chart above it does", async () => {
  expect(await noteOf()).toMatchObject({ qiangRuo: "弱", defaultQiangRuo: "弱", geJu: "正财格" });
  const asked = await noteOf({
    offsetHour: "14",
    qiangRuo: "从强",
    xi: "木",
    xiang: "火",
    xian: "土",
    chou: "金",
    ji: "水",
  });
  expect(asked).toMatchObject({
    qiangRuo: "从强",
    xiJiList: [{ wuXing: "木" }, {}, {}, {}, { title: "忌神", wuXing: "水" }],
  });
});

test("an event that is sent again is the same event, and one that is gone cannot be changed", async () => {
  await saveEvent();
  await saveEvent({ content: "在上海" });
  const [event] = await eventsOf();
  expect(await eventsOf()).toEqual([{ ...event, year: 2028, content: "在上海" }]);
  await saveEvent({ id: event?.id, key: "b", type: "生育", year: 2029, ganZhi: "己酉" });
  expect(await eventsOf()).toMatchObject([{ id: event?.id, type: "生育", ganZhi: "己酉" }]);

  const remove = () => member(`/member/archive/event/delete?id=${event?.id}&source=1`);
  expect(await remove()).toMatchObject({ success: true });
  expect(await remove()).toMatchObject({ code: 410 });
  expect(await saveEvent({ id: event?.id })).toMatchObject({ code: 410, msg: "事件不存在或已删除" });
});

test("events come by year, each on the page that has its years", async () => {
  await saveEvent({ key: "a", year: 2030 });
  await saveEvent({ key: "b", year: 2006, yearType: 2, ganZhi: "壬辰" });
  await saveEvent({ key: "c", year: 2015, yearType: 3 });
  await saveEvent({ key: "d", year: 2010 });
  expect((await eventsOf()).map(({ year }) => year)).toEqual([2006, 2010, 2030]);
  expect((await eventsOf(2)).map(({ year }) => year)).toEqual([2010, 2015, 2030]);
  expect(await saveEvent({ yearType: 0 })).toMatchObject({ success: false });
});

test("notes and events stay when the birth is corrected", async () => {
  await saveEvent();
  await member("/member/archive/note/save", { archiveId, source: 1, wealth: "小康" });
  await member("/member/archive/save", { id: archiveId, birthTime: "2001-05-23 10:30", zhenTaiYangShi: 0 });
  expect(await noteOf()).toMatchObject({ wealth: "小康" });
  expect(await eventsOf()).toHaveLength(1);
});

test("a copy of a shared record begins without them", async () => {
  await saveEvent();
  const { data: link } = await member<string>(`/member/archive/share/${archiveId}`);
  const other = await server.member("13900000002");
  const word = new URL(link).searchParams.get("archiveId");
  const { data: copy } = await other<string>(`/member/archive/saveShareArchive/${word}`);
  expect(await other(`/member/archive/event/list?archiveId=${copy}&source=1`)).toMatchObject({
    success: true,
    data: [],
  });
});
