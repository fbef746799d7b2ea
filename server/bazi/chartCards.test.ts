import { afterAll, expect, test } from "vitest";
import { YuanpanData } from "#contract/baseChart.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
afterAll(() => server.close());
const member = await server.member("13900000001");
const reader = await server.member("13900000001", { "Accept-Language": "zh-hant" });

const chartOf = async (id: string, ask = member) =>
  YuanpanData.parse((await ask(`/member/archive/yuanMingJu/${id}`)).data);
const save = async (birthTime: string, more = {}) =>
  (await member<string>("/member/archive/save", { birthTime, zhenTaiYangShi: 0, ...more })).data;
const man = await save("2001-05-20 10:30");

const titlesIn = ({ guJiList }: YuanpanData) =>
  guJiList.flatMap(({ content }) => Array.from(content.join("").matchAll(/<h3>(.*?)<\/h3>/g), ([, title]) => title));

test("the old books that speak of a chart are quoted, a book at a time", async () => {
  const chart = await chartOf(man);
  expect(chart.guJiList.map(({ subTitle }) => subTitle)).toEqual([
    ...["穷通宝鉴", "子平真诠", "滴天髓", "渊海子平", "神峰通考", "三命通会"],
  ]);
  expect(titlesIn(chart)).toHaveLength(12);
  expect(titlesIn(chart)).toEqual(expect.arrayContaining(["四月癸水", "论财", "癸未日丁巳时"]));

  await member(`/member/archive/updateQiangRuo?archiveId=${man}&geJu=七杀格`);
  expect(titlesIn(await chartOf(man))).toContain("论偏官");
  await member(`/member/archive/updateQiangRuo?archiveId=${man}&geJu=`);
  expect(titlesIn(await chartOf(man, reader))).toContain("論財");
});

test("nothing speaks of an hour that nobody knows", async () => {
  const ofHour = (chart: YuanpanData) => titlesIn(chart).filter((title) => title?.endsWith("时"));
  const actor = await chartOf("900000468");
  const atNoon = await chartOf(await save("1900-01-05 12:00"));
  expect([actor.name, ofHour(actor).length, ofHour(atNoon).length]).toEqual(["荀慧生", 0, 2]);
});

test("famous people are alike when they share two pillars", async () => {
  const { similarBaziList } = await chartOf(await save("2024-02-10 12:00"));
  expect(similarBaziList.map(({ name, desc }) => `${name} ${desc}`)).toEqual([
    "巴尔扎克 日柱、时柱相同",
    "元文宗 年柱、月柱相同",
    "玻尔兹曼 年柱、月柱相同",
    "裴文中 年柱、月柱相同",
  ]);
});

test("wealth, relationship and career go by what the rules find", async () => {
  const { caiYun, qingGan, shiYe } = await chartOf(man);
  const { biJie, shiShang, caiXing, guanSha, yinXing } = caiYun ?? {};
  expect([biJie, shiShang, caiXing, guanSha, yinXing].map((ratio) => ratio?.toFixed(2))).toEqual([
    ...["21.43", "1.07", "43.93", "11.43", "22.14"],
  ]);
  expect(caiYun).toMatchObject({ caiXingStatus: "旺", caiXingXiJi: "仇神" });
  expect(caiYun?.explain).toMatch(/^财星属火，透于时干，藏于年支、月支、日支、时支。/);
  expect(qingGan).toMatchObject({ riZhu: "癸水", peiOuXing: "丙火", peiOuGong: "未土" });
  expect(qingGan?.shuXiangJianYi).toEqual(["鸡", "牛", "猴"]);
  expect(shiYe?.faZhanFangWei).toBe("用神属水：北方；喜神属金：西方");
  const woman = await chartOf(await save("2001-05-20 10:30", { gender: 1 }));
  expect(woman.qingGan?.peiOuXing).toBe("戊土");
});

test("who lives longer than their luck is reckoned is told whom to choose, children and the dead are not", async () => {
  const advised = async (birthTime: string) => (await chartOf(await save(birthTime))).qingGan?.shuXiangJianYi.length;
  expect(await Promise.all(["1920", "2020", "1900"].map((year) => advised(`${year}-05-20 10:30`)))).toEqual([3, 0, 0]);
});
