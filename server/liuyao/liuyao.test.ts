import { expect, test } from "vitest";
import type { LiuyaoDetailModel, LiuyaoRecordItem } from "#contract/liuyao.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
const anna = await server.member("13800000001");
const bob = await server.member("13800000002");

const cast = {
  question: "何时出行？",
  method: 2,
  date: "2024-02-10 12:00",
  calendarType: 0,
  originalHexagram: "山水蒙",
  changedHexagram: "山地剥",
};
const start = async (changes: object = {}, as = anna) =>
  (await as<string>("/member/liuyao/start", { ...cast, ...changes })).data;
const read = async (id: string, as = anna) => (await as<LiuyaoDetailModel>(`/member/liuyao/${id}`)).data;
const list = async (query = "", as = anna) => (await as<LiuyaoRecordItem[]>(`/member/liuyao/list${query}`)).data;

test("a cast has the pillars of its moment and the words of the old books", async () => {
  const detail = await read(await start());
  expect(detail).toMatchObject({
    solarTime: "2024-02-10 12:00",
    lunarTime: "2024年正月初一 午时",
    solarTermRange: "立春 02-04 16:27 ～ 雨水 02-19 12:13",
    tianGan: ["甲", "丙", "甲", "庚"],
    diZhi: ["辰", "寅", "辰", "午"],
    xunKong: ["寅卯", "戌亥", "寅卯", "戌亥"],
    question: "何时出行？",
    note: "",
    tianJiTu: "",
  });
  expect(detail.yaoCi).toContain(
    "<p><strong>九二：包蒙吉，纳妇吉，子克家。</strong></p><p>象曰：子克家，刚柔接也。</p>",
  );
  expect(detail.yaoCi.match(/<strong>/g)).toHaveLength(1);
  expect(detail.jiaoShiYiLin).toMatch(/^<p>蒙之剥<\/p><p>履位乘势/);
  expect(detail.jingShiYiZhuan).toContain("与艮为飞伏");
});

test("when all six lines move, 乾 and 坤 speak of that too", async () => {
  const { yaoCi } = await read(await start({ originalHexagram: "乾为天", changedHexagram: "坤为地" }));
  expect(yaoCi).toContain("<strong>用九：见群龙无首，吉。</strong>");
});

test("readers of traditional characters get the books in theirs", async () => {
  const reader = await server.member("13800000003", { "Accept-Language": "zh-hant" });
  const hexagrams = { originalHexagram: "山风蛊", changedHexagram: "泽山咸" };
  const { yaoCi, originalHexagram, jiaoShiYiLin } = await read(await start(hexagrams, reader), reader);
  expect(yaoCi).toContain("幹父之蠱");
  expect(originalHexagram).toBe("山风蛊");
  expect(jiaoShiYiLin).toContain("<p>蠱之咸</p>");
});

test("a request that is sent again makes no second record", async () => {
  const carla = await server.member("13800000004");
  const [first, again] = [await start({ key: "a" }, carla), await start({ key: "a" }, carla)];
  expect([again, (await list("", carla)).length]).toEqual([first, 1]);
  expect(await start({ key: "b" }, carla)).not.toBe(first);
});

test("the latest moment comes first, whatever calendar it was given in", async () => {
  const dora = await server.member("13800000005");
  const early = await start({ date: "0999-01-01 08:00" }, dora);
  const lunar = await start({ date: "2024年正月初二 08:00", calendarType: 1 }, dora);
  const solar = await start({}, dora);
  const later = await start({}, dora);
  const ids = (items: LiuyaoRecordItem[]) => items.map(({ id }) => id);
  expect(ids(await list("", dora))).toEqual([lunar, later, solar, early]);
  expect(ids(await list("?pageNum=2&pageSize=3", dora))).toEqual([early]);
  expect((await list("", dora))[0]).toEqual({ ...cast, id: lunar, date: "2024年正月初二 08:00", calendarType: 1 });
});

test.each([
  [{ question: "  " }, "请输入问题"],
  [{ question: "问".repeat(501) }, "问题最多500字"],
  [{ method: 7 }, "排盘方式有误"],
  [{ originalHexagram: "山水" }, "卦名有误"],
  [{ calendarType: 2 }, "请求内容有误"],
  [{ date: "2024-02-30 12:00" }, "起卦时间有误，请重新选择"],
  [{ date: "2024年闰二月初一 08:05", calendarType: 1 }, "起卦时间有误，请重新选择"],
])("%o is refused", async (changes, msg) => {
  const before = await list();
  expect(await anna("/member/liuyao/start", { ...cast, ...changes })).toMatchObject({ success: false, msg });
  expect(await list()).toEqual(before);
});

test("a note travels in the body, a deletion is one, and only the owner can do either", async () => {
  const id = await start();
  const gone = { success: false, code: 410, msg: "记录不存在或已删除" };
  expect(await bob(`/member/liuyao/${id}`)).toMatchObject(gone);
  expect(await bob(`/member/liuyao/note/${id}`, { note: "别人" })).toMatchObject(gone);
  expect(await bob(`/member/liuyao/${id}`, undefined, "DELETE")).toMatchObject(gone);
  await anna(`/member/liuyao/note/${id}`, { note: "<b>应验</b>" });
  expect((await read(id)).note).toBe("<b>应验</b>");
  expect(await anna(`/member/liuyao/${id}`, undefined, "DELETE")).toMatchObject({ success: true });
  expect(await anna(`/member/liuyao/${id}`)).toMatchObject(gone);
  expect((await list()).map((item) => item.id)).not.toContain(id);
});
