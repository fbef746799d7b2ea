import { afterAll, beforeEach, expect, test } from "vitest";
import { archiveFilters } from "#contract/archiveFilters.ts";
import type { ArchiveList } from "#contract/archiveList.ts";
import { type Ask, testServer } from "../testServer.ts";

const server = await testServer();
afterAll(() => server.close());

const birth = {
  name: "王小明",
  birthTime: "2000-01-01 12:00",
  zhenTaiYangShi: 0,
  countryCode: "100000",
  provCode: "110000",
  cityCode: "110100",
  areaCode: "110101",
};

const today = server.clock.now;
let members = 0;
let member: Ask;
beforeEach(async () => {
  server.clock.now = today;
  member = await server.member(`1370000${String(1000 + members++)}`);
});

const save = async (changes: object, as = member) =>
  (await as<string>("/member/archive/save", { ...birth, ...changes })).data;
const search = async (asked: object = {}, as = member) =>
  (await as<ArchiveList>("/member/archive/searchV2", asked)).data;
/** Who stands under which heading. */
const headings = ({ groups }: ArchiveList) =>
  Object.fromEntries(
    groups.map(({ firstPinyin, archiveVoList }) => [firstPinyin, archiveVoList.map(({ name }) => name)]),
  );

test("a birth is found by what it has, and by nothing else", async () => {
  // 己卯 丙子 戊午 戊午
  const id = await save({ gender: 1 });
  await member("/member/archive/note/save", { archiveId: id, source: 1, occupa: "教师" });
  const person = await save({ name: "戊", birthTime: "2000-01-11 12:00" });
  const finds = async (filter: object) => headings(await search(filter)).W?.includes("王小明") === true;

  for (const filter of [
    { riGan: "戊", nianGan: "劫财", yueGan: "偏印", riZhi: "正印", nianZhi: "卯" },
    { shensha: "桃花,羊刃", ganzhi: "午,午", wxxqs: "水木金土火" },
    { gender: 1, countryCode: 100000, provCode: 110000, regionAddress: "北京市_北京市_东城区", type: 1 },
    { occupa: "医护人员,教师" },
    { archiveId: Number(person), guiRenType: 1 },
    { archiveId: Number(person) },
  ])
    expect(await finds(filter), JSON.stringify(filter)).toBe(true);
  for (const filter of [
    { riGan: "己" },
    { riZhi: "正官" },
    { ganzhi: "午,午,午" },
    { shensha: "桃花,驿马" },
    { wxxqs: "金水土火木" },
    { gender: 0 },
    { areaCode: 110102 },
    { occupa: "医护人员" },
    { archiveId: Number(id), guiRenType: 1 },
    { archiveId: Number(person), guiRenType: 2 },
  ])
    expect(await finds(filter), JSON.stringify(filter)).toBe(false);
});

test("the database knows every filter", async () => {
  for (const filter of Object.keys(archiveFilters))
    expect(await member("/member/archive/searchV2", { [filter]: "1" }), filter).toMatchObject({ success: true });
});

test("whoever helps a person is found by the day stem", async () => {
  const person = await save({ name: "戊" });
  // 己未 to 戊辰
  for (let day = 2; day <= 11; day++) await save({ name: `${day}`, birthTime: `2000-01-${day} 12:00` });
  const helpers = async (guiRenType: number) => headings(await search({ archiveId: person, guiRenType }))["#"];
  expect([await helpers(1), await helpers(2), await helpers(3), await helpers(4)]).toEqual([
    ["11", "2"],
    ["7", "8"],
    ["3", "4"],
    ["5", "6"],
  ]);
});

test("settings that change a chart change where it is found", async () => {
  await save({ birthTime: "2000-01-01 23:30" });
  expect((await search({ riGan: "己" })).total).toBe(1);
  await member("/member/config/update", { ziShiWeiMing: 0 });
  expect([(await search({ riGan: "己" })).total, (await search({ riGan: "戊" })).total]).toEqual([0, 1]);
});

test("names stand under the letter as which they are read, and are searched as they are written or in the other script", async () => {
  const names = ["曾国", "单雄", "刘备", "張良", "长孙无忌", "tom", "<img onerror=…>", "100%", "O'Neil"];
  for (const name of names) await save({ name });
  expect(headings(await search({ pageSize: 100 }))).toEqual({
    L: ["刘备"],
    O: ["O'Neil"],
    S: ["单雄"],
    T: ["tom"],
    Z: ["曾国", "張良", "长孙无忌"],
    "#": ["100%", "<img onerror=…>"],
  });
  for (const [name, found] of [
    ["%", "100%"],
    ["'", "O'Neil"],
    ["<img", "<img onerror=…>"],
    ["Tom ", "tom"],
    ["劉備", "刘备"],
    ["张良", "張良"],
    ["_", undefined],
  ])
    expect(Object.values(headings(await search({ name })))[0]?.[0]).toBe(found);
});

test("who is pinned or the member's own stands before the letters, in a page apart from them", async () => {
  const own = await save({ name: "安", tagId: "0" });
  expect((await member("/member/archive/defaultArchive")).data).toEqual({
    ...{ id: own, name: "安" },
    pillars: { yearPillar: "己卯", monthPillar: "丙子", dayPillar: "戊午" },
  });
  const pinned = await save({ name: "白" });
  for (const name of ["丙", "丁"]) await save({ name });
  for (let twice = 0; twice < 2; twice++) await member(`/member/archive/top?archiveId=${pinned}&top=1`);
  expect(headings(await search())).toEqual({ top: ["白"], A: ["安"], B: ["丙"], D: ["丁"] });

  const first = await search({ pageSize: 1 });
  expect(first).toMatchObject({
    paged: true,
    total: 4,
    hasMore: true,
    selfList: [{ id: own, isSelf: 1, tagName: "本人", gender: "男", birthday: "2000-01-01 12:00" }],
    topList: [{ id: pinned, tianGan: "己丙戊戊", diZhi: "卯子午午", shengXiao: "兔" }],
  });
  expect(headings(first)).toEqual({ B: ["丙"] });
  const second = await search({ pageSize: 1, pageNum: 2 });
  expect([headings(second), second.hasMore, second.topList]).toEqual([{ D: ["丁"] }, false, []]);
});

test.each([
  ["2012-01-20", "suiYun"],
  ["2012-12-01", "suiYun"],
  ["2013-03-01", undefined],
  ["2015-12-20", undefined],
  ["2016-03-20", "daYun"],
  ["2016-04-20", undefined],
])("on %s the luck of a man born in 2001 is a matter for %s", async (day, reminder) => {
  server.clock.now = Date.parse(`${day}T04:00Z`);
  await save({ name: "张明", birthTime: "2001-05-20 10:30" });
  const all = headings(await search());
  expect([all.suiYun ? "suiYun" : all.daYun && "daYun", all.Z]).toEqual([reminder, ["张明"]]);
  expect(headings(await search({ xgz: 1 }))).toEqual(reminder ? { [reminder]: ["张明"] } : {});
  expect((await member("/member/archive/hasXgz")).data).toBe(reminder ? 1 : 0);
  await member("/member/config/update", { suiYunBingLinTip: 0, daYunBianHuaTip: 0 });
  expect((await member("/member/archive/hasXgz")).data).toBe(0);
});

test.each([
  ["2020-02-29 08:00", 0, ["2023-02-28", "2024-02-29"]],
  // 2020-05-23 was 闰四月初一, and 2021-05-12 was 四月初一.
  ["2020-闰四月-初一 08:00", 1, ["2021-05-12"]],
  // In 2023 the third month had 29 days.
  ["2020-三月-三十 08:00", 1, ["2021-05-11", "2023-05-18"]],
])("who was born on %s has a birthday every year", async (birthTime, calendarType, days) => {
  await save({ birthTime, calendarType });
  for (const day of days) {
    for (const [offset, isBirthday] of [
      [-1, false],
      [0, true],
      [1, false],
    ] as const) {
      server.clock.now = Date.parse(`${day}T00:00+08:00`) + offset * 24 * 3600_000;
      expect("birthday" in headings(await search()), `${day} ${offset}`).toBe(isBirthday);
    }
  }
});

test("there is no birthday in the year of birth, nor for a moment that nobody has named", async () => {
  server.clock.now = Date.parse("2024-05-08T04:00Z");
  await save({ name: "今年", birthTime: "2024-05-08 08:00" });
  await save({ name: "农历今年", birthTime: "2024-四月-初一 08:00", calendarType: 1 });
  for (const name of ["即时排盘", "即時排盤"]) await save({ name, birthTime: "2023-05-08 08:00" });
  expect(headings(await search())).not.toHaveProperty("birthday");
  await save({ name: "去年", birthTime: "2023-05-08 08:00" });
  expect(headings(await search()).birthday).toEqual(["去年"]);
});

test("nobody but their member finds births, and a visitor is told to log in", async () => {
  const id = await save({});
  const stranger = await server.member("13800000002");
  expect(await search({}, stranger)).toMatchObject({ total: 0, groups: [] });
  expect(await stranger("/member/archive/searchV2", { archiveId: id, guiRenType: 1 })).toMatchObject({ code: 410 });
  for (const path of ["hasXgz", "defaultArchive", "top", "delete"])
    expect(await server.visitor(`/member/archive/${path}`)).toMatchObject({ code: 403 });
  for (const path of ["searchV2", "search", "batchSave"])
    expect(await server.visitor(`/member/archive/${path}`, {})).toMatchObject({ code: 403 });
  expect(await server.visitor("/member/tag")).toMatchObject({ code: 403 });
});

test("famous people are found by everybody, and by no hour that nobody knows", async () => {
  const find = async (asked: object, as = member) =>
    (await search({ isMingRen: 1, ...asked }, as)).groups.flatMap(({ archiveVoList }) => archiveVoList);
  const pillars = async (name: string) =>
    (await find({ name })).map(({ tianGan, diZhi }) => Array.from(tianGan, (stem, i) => stem + diZhi[i]).join(" "));
  expect(await pillars("范仲淹")).toEqual(["己丑 癸酉 丁丑 辛丑"]);
  expect(await pillars("邵雍")).toEqual(["辛亥 辛丑 甲子 甲戌"]);
  expect(await pillars("黄庭坚")).toEqual(["乙酉 癸未 丙寅 壬辰"]);

  const [poet] = await find({ name: "白居易" });
  expect(poet).toMatchObject({ identity: "诗人", birthday: "0772-02-28", tianGan: "壬壬壬", diZhi: "子寅寅" });
  for (const shiGan of "甲乙丙丁戊己庚辛壬癸") expect(await find({ name: "白居易", shiGan })).toEqual([]);

  const reader = await server.member("13700000001", { "Accept-Language": "zh-hant" });
  expect(await find({ name: "蘇軾" }, reader)).toMatchObject([{ name: "蘇軾" }]);
  expect((await search({ isMingRen: 1 })).total).toBe(694);
  expect((await search()).total).toBe(0);
});

test("whoever looks at a famous person is told what nobody knows", async () => {
  const [poet] = (await search({ isMingRen: 1, name: "白居易" })).groups.flatMap(({ archiveVoList }) => archiveVoList);
  const id = poet?.id;
  for (const path of ["", "yuanMingJu/", "info/", "detail/"])
    expect((await member(`/member/archive/${path}${id}`)).data, path).toMatchObject({
      yinli: "772年正月二十 时辰不详",
      yangli: "0772-02-28 时辰不详",
      hourUnknown: 1,
    });
  expect((await member(`/member/archive/info/${id}`)).data).toMatchObject({ bjTime: "0772-02-28 时辰不详" });
  for (const change of [
    `top?archiveId=${id}&top=1`,
    `delete?archiveId=${id}`,
    `offsetHour?archiveId=${id}&offsetHour=1`,
  ])
    expect(await member(`/member/archive/${change}`)).toMatchObject({ code: 410 });
});
