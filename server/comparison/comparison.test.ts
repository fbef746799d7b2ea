import { afterAll, beforeAll, expect, test } from "vitest";
import { ArchiveParams } from "#contract/archive.ts";
import { type ComparisonRecord, type HepanDetailVo, SECTIONS } from "#contract/comparison.ts";
import { sql } from "../store/sql.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
afterAll(() => server.close());
const member = await server.member("13900000001");

/** In Beijing by the clock: 辛巳 癸巳 癸未 丁巳, 癸酉 辛酉 甲午 戊辰, 丁丑 壬寅 甲辰 甲戌. */
const births = ["2001-05-20 10:30", "1993-09-10 08:00", "1997-03-03 20:00"];
const save = async (birthTime: string, name: string, more = {}) =>
  (
    await member<string>("/member/archive/save", {
      ...ArchiveParams.blank,
      ...{ birthTime, name, key: name, zhenTaiYangShi: 0, gender: 1 },
      ...more,
    })
  ).data;
let a: string;
let b: string;
let c: string;
beforeAll(async () => {
  [a, b, c] = (await Promise.all(births.map((birth, i) => save(birth, "甲乙丙".charAt(i))))) as [
    string,
    string,
    string,
  ];
});

const start = (people: unknown[], questionType = "婚姻") =>
  member<string>("/member/hepan/start", { archiveIdList: people, questionType });
const detail = async (id: string) => (await member<HepanDetailVo>(`/member/hepan/detail/${id}`)).data;
const compared = async (...people: string[]) => detail((await start(people)).data);
const list = async (kind = "hepan", query = "") =>
  (await member<ComparisonRecord[]>(`/member/${kind}/list${query}`)).data;

/** Each dimension in the words of its table. */
const rowsOf = (composite: HepanDetailVo) =>
  SECTIONS.map(({ dimensions }) =>
    dimensions
      .map(([dimension, label]) => {
        const { textList, relationVoList } = composite[dimension];
        const relations = relationVoList.map(
          ({ relation, indexList }) => relation + (textList.length > 2 ? indexList.join("") : ""),
        );
        return `${label} ${textList.join(" ")}: ${relations.join("、") || "—"}`;
      })
      .join("\n"),
  );

test("two people", async () => {
  expect(rowsOf(await compared(a, c))).toEqual([
    `五行最强 火 木: 木生火
五行最弱 木 金: 金克木
生肖 蛇 牛: 三合
日元 癸水 甲木: 水生木
夫妻宫 未 辰: —
事业宫 巳 寅: 刑、害
子女宫 巳 戌: —
用神 水 火: 水克火
忌神 土 水: 土克水`,
    `年干 辛 丁: 丁克辛
年支 巳 丑: 拱合
月干 癸 壬: —
月支 巳 寅: 刑、害
日干 癸 甲: —
日支 未 辰: —
时干 丁 甲: —
时支 巳 戌: —`,
    `年纳音 白蜡金 涧下水: 金生水
日纳音 杨柳木 覆灯火: 木生火`,
  ]);
});

test("the shares of the elements, from 木 on", async () => {
  const { archiveList } = await compared(a, c);
  expect(archiveList.map(({ wuXingRadio }) => wuXingRadio.map((share) => share.toFixed(2)).join(" "))).toEqual([
    "1.07 43.93 11.43 22.14 21.43",
    "46.07 18.93 18.57 3.57 12.86",
  ]);
  expect(archiveList[0]).toMatchObject({
    ...{ archiveId: a, name: "甲", gender: 1, birthday: "2001-05-20 10:30" },
    tianGan: [..."辛癸癸丁"],
    diZhi: [..."巳巳未巳"],
  });
});

test("three people", async () => {
  const rows = rowsOf(await compared(a, b, c)).join("\n");
  for (const row of [
    "生肖 蛇 鸡 牛: 三合012",
    "年支 巳 酉 丑: 三合金012、暗合01",
    "月支 巳 酉 寅: 半合金01、暗合01、刑02、害02",
    "日支 未 午 辰: 合土01",
    "年干 辛 癸 丁: 丁克辛02、冲12",
    "日干 癸 甲 甲: 同12",
    "日元 癸水 甲木 甲木: 同12、水生木012",
    "用神 水 水 火: 同01、水克火012",
    "五行最强 火 金 木: 木生火02、火克金01、金克木12",
  ])
    expect(rows).toContain(row);
});

test("a composite follows the records and the judgements, and no switch of another tab", async () => {
  const late = await save("1990-01-30 12:00", "迟");
  const { data: id } = await start([a, late]);
  const before = await detail(id);
  await member("/member/config/update", { showDizhiSanxing: 0, showTianganSkzc: 0 });
  expect(await detail(id)).toEqual(before);
  await member(`/member/archive/updateXiJi?archiveId=${a}&xi=木&xiang=火&xian=土&chou=金&ji=水`);
  await save(births[1] as string, "早", { id: late });
  expect(await detail(id)).toMatchObject({
    yongShen: { textList: ["火", "水"] },
    riYuan: { textList: ["癸水", "甲木"] },
    archiveList: [{ name: "甲" }, { name: "早" }],
  });
  await member(`/member/archive/updateXiJi?archiveId=${a}&xi=金&xiang=水&xian=木&chou=火&ji=土`);
});

test("the same start is the same comparison, with its notes and on top of the list", async () => {
  const { data: first } = await start([b, c], "事业");
  await member("/member/hepan/update", { id: first, generalComment: "互补型" });
  await member("/member/hepan/update", { id: Number(first), commentDetail: "详述" });
  server.clock.now += 1000;
  const { data: other } = await start([c, b], "事业");
  expect(other).not.toBe(first);
  server.clock.now += 1000;
  expect((await Promise.all([start([b, c], "事业"), start([b, c], "事业")])).map(({ data }) => data)).toEqual([
    first,
    first,
  ]);
  const [newest] = await list();
  expect(newest).toMatchObject({ id: first, questionType: "事业", createTime: "2024-02-10 12:00:02" });
  expect(newest?.archiveDetailList).toEqual([
    { archiveId: b, name: "乙", gender: 1 },
    { archiveId: c, name: "丙", gender: 1 },
  ]);
  expect(await detail(first)).toMatchObject({ generalComment: "互补型", commentDetail: "详述" });
});

test.each([
  ["请至少选择两个档案", () => [a]],
  ["该档案已添加", () => [a, b, Number(a)]],
  ["最多添加6个档案", () => [1, 2, 3, 4, 5, 6, 7]],
  ["档案ID无效", () => [a, "s-link"]],
  ["档案不存在或已删除", () => [a, "900000001"]],
  ["档案不存在或已删除", () => [a, "12345"]],
])("nothing is kept of a start that is refused: %s", async (msg, people) => {
  const before = await list();
  expect(await start(people())).toMatchObject({ success: false, msg });
  expect(await list()).toEqual(before);
});

test("of a deleted birth name and gender stay, and nothing else", async () => {
  const gone = await save("1987-06-05 10:30", "丁");
  const { data: id } = await start([gone, a, b]);
  const { data: charts } = await member<string>("/member/multi/start", { archiveIdList: [gone, a] });
  await member("/member/hepan/update", { id, commentDetail: "关于丁" });
  await member(`/member/archive/delete?archiveId=${gone}`);

  const composite = await detail(id);
  expect(composite).toMatchObject({ commentDetail: "关于丁", nianZhi: { textList: ["", "巳", "酉"] } });
  expect(composite.archiveList[0]).toEqual({
    ...{ name: "丁", gender: 1, birthday: "" },
    ...{ tianGan: [], diZhi: [], wuXingRadio: [] },
  });
  expect((await member<ComparisonRecord>(`/member/multi/detail/${charts}`)).data.archiveDetailList).toEqual([
    { name: "丁", gender: 1 },
    { archiveId: a, name: "甲", gender: 1 },
  ]);
  expect(await start([gone, a, b])).toMatchObject({ success: false, code: 410 });
  const kept = await server.store.rows(sql`select * from compared join comparison on id = comparison`);
  expect(JSON.stringify(kept)).not.toContain("1987");
});

test("a deleted comparison is gone, and so is everything with the account", async () => {
  const { data: id } = await member<string>("/member/multi/start", { archiveIdList: [a, b] });
  // Of the same id there is no composite.
  expect(await member(`/member/hepan/delete/${id}`)).toMatchObject({ code: 410 });
  expect(await member(`/member/multi/delete/${id}`)).toMatchObject({ success: true });
  expect(await member(`/member/multi/detail/${id}`)).toMatchObject({ code: 410, msg: "记录不存在或已删除" });
  await server.store.write(sql`delete from member`);
  expect(await server.store.rows(sql`select 1 from compared`)).toEqual([]);
});

test("pages of a list follow each other", async () => {
  const other = await server.member("13900000002");
  const save = (i: number) =>
    other<string>("/member/archive/save", { ...ArchiveParams.blank, birthTime: births[0], key: String(i) });
  const people = (await Promise.all([0, 1, 2, 3, 4].map(save))).map(({ data }) => data);
  for (const one of people)
    for (const another of people)
      if (one !== another) await other("/member/multi/start", { archiveIdList: [one, another] });
  const pages = [1, 2].map((page) => other<ComparisonRecord[]>(`/member/multi/list?pageNum=${page}`));
  const ids = (await Promise.all(pages)).map(({ data }) => data.map(({ id }) => id));
  expect([ids[0]?.length, ids[1]?.length, new Set(ids.flat()).size]).toEqual([15, 5, 20]);
});
