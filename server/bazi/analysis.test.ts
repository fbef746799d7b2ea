import { afterAll, beforeEach, describe, expect, test } from "vitest";
import { type LiuDhmItem, MdhmResponse, XiPanResponse } from "#contract/analysis.ts";
import { CirculationRelationResponse } from "#contract/circulation.ts";
import { NoteBoardResponse, YearGanZhi } from "#contract/lifeYears.ts";
import { sql } from "../store/sql.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
afterAll(() => server.close());
const setClock = (time: string) => {
  server.clock.now = Date.parse(`${time}+08:00`);
};
setClock("2026-02-01T12:00");
const member = await server.member("13900000001");

const save = async (record: object) => (await member<string>("/member/archive/save", record)).data;
const beijing = await save({ name: "李明", birthTime: "2001-05-20 10:30", zhenTaiYangShi: 0 });
const kashgar = await save({
  birthTime: "1984-02-04 23:45",
  zhenTaiYangShi: 1,
  provCode: "650000",
  cityCode: "653100",
});
const hongli = await save({ name: "弘历", birthTime: "1711-09-25 00:30", zhenTaiYangShi: 0 });

const detailOf = async (id: string) => XiPanResponse.parse((await member(`/member/archive/detail/${id}`)).data);
const flowOf = async (id: string, query: object) =>
  MdhmResponse.parse((await member(`/member/archive/getMdhm/${id}?${new URLSearchParams({ ...query })}`)).data);

const names = (items: readonly { name: string }[] = []) => items.map(({ name }) => name).join(" ");
const pillars = (items: readonly { tianGan: string; diZhi: string }[] = []) =>
  items.map(({ tianGan, diZhi }) => tianGan + diZhi).join(" ");

test("the chart of a birth with the luck of its life", async () => {
  setClock("2026-04-08T12:00");
  const { daYunList, ...chart } = await detailOf(beijing);
  expect(chart).toMatchObject({
    ...{ name: "李明", gender: 0, yangli: "2001-05-20 10:30", siLing: "丙火", suiYunBingLin: [2012, 2066] },
    ...{
      qiYun: "4年10个月18天18时",
      jiaoYun: "逢丙、辛年清明之后4天",
      wxxqs: ["火旺", "土相", "木休", "水囚", "金死"],
    },
  });
  expect(pillars(chart.zhuList)).toBe("辛巳 癸巳 癸未 丁巳");
  expect(pillars(chart.taiMingShenList)).toBe("甲申 乙未 戊戌");
  expect(names(chart.ganBenMing)).toBe("丁辛克 丁癸冲");
  expect(chart.ganBenMing?.[1]).toEqual({ name: "丁癸冲", bold: 0, indexList: [1, 2, 3] });

  const [small, , , present] = daYunList;
  expect(small).toMatchObject({ startYear: 2001, endYear: 2005, age: "1岁", isXiaoYun: 1, ganZhiList: ["丙", "辰"] });
  expect(small?.liuNianList.map(({ xiaoYunZhu }) => xiaoYunZhu?.tianGan).join("")).toBe("丙乙甲癸壬");
  expect(present).toMatchObject({ startYear: 2026, age: "26岁", check: 1, isXiaoYun: 0, shiShenList: ["印", "伤"] });
  expect(daYunList.map(({ heChongList: meetings = [] }) => names(meetings)).join("|")).toBe("||||日||年月|||");
  const [first, , third, , , sixth] = present?.liuNianList ?? [];
  expect(first).toMatchObject({ year: 2026, check: 1, xiaoYun: "辛卯", zhu: { zhuName: "流年", naYin: "天河水" } });
  expect(first?.xiaoYunZhu).toBeUndefined();
  expect(third).toMatchObject({ year: 2028, isHe: 1, heChongList: [{ name: "月", type: 2 }] });
  expect(third?.zhuYunShiList?.[0]).toEqual({ name: "癸巳戊申天合地合", bold: 1, indexList: [1, 5] });
  expect(sixth).toMatchObject({ year: 2031, isChong: 1, heChongList: [{ name: "时", type: 1 }] });
});

test("years tell whom of birth and luck they meet as whole pillars", async () => {
  const { daYunList } = await detailOf(beijing);
  const marks = daYunList
    .flatMap(({ liuNianList }) => liuNianList)
    .filter(({ year }) => year >= 2006 && year <= 2035)
    .flatMap(({ year, heChongList = [] }) =>
      heChongList.map(({ name, type }) => `${year}${type === 1 ? "冲" : "合"}${name}`),
    );
  const first = "2006冲运 2007冲年月 2009冲日 2016合年 2017冲运 2019冲月";
  expect(marks.join(" ")).toBe(`${first} 2028合月 2031冲时`);
});

test("the trends of a life follow one rule, which they tell", async () => {
  setClock("2026-04-08T12:00");
  const { caiYunTrend, ganQingTrend, shiYeTrend } = await detailOf(beijing);
  const scores = [caiYunTrend, ganQingTrend, shiYeTrend].map((trend) =>
    trend?.liuNianList.flatMap(({ year, score }) => ([2026, 2031, 2036].includes(year) ? [score] : [])).join(" "),
  );
  expect(scores).toEqual(["-50 55 -100", "-20 55 -100", "-10 80 -155"]);
  expect(caiYunTrend?.daYunList).toHaveLength(10);
  expect(caiYunTrend?.goodYearList).toContain("2031辛亥");
  expect(caiYunTrend?.badYearList).toHaveLength(6);
  expect(caiYunTrend?.adviceList).toMatchObject([
    { title: "财星属火" },
    { content: expect.stringContaining("财星与食伤") },
  ]);
  expect(shiYeTrend?.description).toContain("官杀与印星");

  await member(`/member/archive/updateXiJi?archiveId=${beijing}&xi=火&xiang=木&xian=土&chou=金&ji=水`);
  expect((await detailOf(beijing)).caiYunTrend?.liuNianList.find(({ year }) => year === 2026)?.score).toBeGreaterThan(
    0,
  );
});

test("the good and bad years of a child begin when it is grown up", async () => {
  setClock("2026-04-08T12:00");
  const { caiYunTrend } = await detailOf(await save({ birthTime: "2024-05-20 10:30" }));
  const { goodYearList = [], badYearList = [] } = caiYunTrend ?? {};
  expect([...goodYearList, ...badYearList].sort()[0]).toBe("2040庚申");
});

test("what runs now goes by the date in Beijing, and before all luck it is the first year", async () => {
  const selected = async (time: string, id = beijing) => {
    setClock(time);
    const periods = (await detailOf(id)).daYunList;
    const years = periods.flatMap(({ check, liuNianList }) => liuNianList.filter((year) => year.check + check === 2));
    expect(periods.filter(({ check }) => check === 1)).toHaveLength(1);
    return years.map(({ year }) => year);
  };
  const unborn = await save({ birthTime: "2040-05-20 10:30" });
  expect(await selected("2026-02-01T12:00", unborn)).toEqual([2040]);
  expect(await selected("2026-02-01T12:00", await save({ birthTime: "1900-05-20 10:30" }))).toEqual([1995]);
  // 立春 comes at 04:02 on 4 February.
  expect(await selected("2026-02-03T23:59")).toEqual([2025]);
  expect(await selected("2026-02-04T00:00")).toEqual([2026]);
});

describe("the months of a year, down to ten minutes", () => {
  beforeEach(() => setClock("2026-04-08T12:00"));
  const selected = (flow: MdhmResponse) =>
    Object.values(flow).map((items: readonly Pick<LiuDhmItem, "check" | "dateTime">[]) =>
      items.flatMap(({ check, dateTime }) => (check === 1 ? [dateTime] : [])).join(),
    );

  test("with their marks", async () => {
    const { liuYueList } = await flowOf(beijing, { check: 1, daYunIndex: 3, yearIndex: 0 });
    const marked = liuYueList.flatMap(({ tianGan, diZhi, yunQi = "", yunZhi = "", heChongList }) => {
      const marks = yunQi + yunZhi + heChongList.map(({ name, type }) => name + type).join("");
      return marks ? [tianGan + diZhi + marks] : [];
    });
    expect(marked).toEqual(["壬辰运起", "丙申运1年2", "己亥月1"]);
    expect(liuYueList[0]).toMatchObject({ jieQi: "立春", dateTime: "2/4", naYin: "松柏木" });

    const before = (await flowOf(kashgar, { daYunIndex: 0, yearIndex: 9 })).liuYueList;
    expect(before.map(({ dateTime }) => dateTime).join(" ")).toBe("2/4 3/5 4/5 5/5 6/6 7/7 8/7 9/7 10/8 11/7 12/7 1/5");
    expect(before.flatMap(({ yunZhi }, i) => (yunZhi ? [i] : []))).toEqual([10]);
  });

  test.each([
    ["what runs now", { check: 1, daYunIndex: 3, yearIndex: 0 }, ["4/5", "4/8", "11:00", "12:00"]],
    [
      "the first of each in any other year",
      { check: 1, daYunIndex: 3, yearIndex: 1 },
      ["2/4", "2/4", "23:00", "23:00"],
    ],
    [
      "the one at each place",
      { monthIndex: 1, dayIndex: 2, hourIndex: 3, minuteIndex: 4 },
      ["3/5", "3/7", "05:00", "05:40"],
    ],
    [
      "the first for no place at all",
      { check: 0, monthIndex: "null", dayIndex: "", hourIndex: -1 },
      ["2/4", "2/4", "23:00", "23:00"],
    ],
    [
      "the last for a place too far",
      { daYunIndex: 99, yearIndex: 99, dayIndex: 31, minuteIndex: 12 },
      ["2/3", "3/4", "23:00", "00:50"],
    ],
  ])("have one selected of each: %s", async (_, query, times) => {
    expect(selected(await flowOf(beijing, query))).toEqual(times);
  });

  test("in the last hour of an evening the new day runs, if days begin then", async () => {
    setClock("2026-04-08T23:30");
    const present = { check: 1, daYunIndex: 3, yearIndex: 0 };
    expect(selected(await flowOf(beijing, present))).toEqual(["4/5", "4/9", "23:00", "23:30"]);
    setClock("2026-05-04T23:30");
    expect(selected(await flowOf(beijing, present))).toEqual(["5/5", "5/5", "23:00", "23:30"]);
    await member("/member/config/update", { ziShiWeiMing: 0 });
    expect(selected(await flowOf(beijing, present))).toEqual(["4/5", "5/4", "23:00", "23:30"]);
    await member("/member/config/update", { ziShiWeiMing: 1 });
  });
});

test("notes and events have the same years of life", async () => {
  await member("/member/config/update", { sizhuOrder: 0 });
  const board = await member(`/member/archive/note/getBzDy?archiveId=${beijing}&offsetHour=2`);
  const { ganList, zhiList, daYunList } = NoteBoardResponse.parse(board.data);
  expect(ganList.join("") + zhiList.join("")).toBe("戊癸癸辛午未巳巳");
  expect(daYunList[3]).toMatchObject({ startYear: 2026, check: 1, ganZhiList: ["庚", "寅"] });
  expect(daYunList[3]?.liuNianList[0]).toEqual({ tianGan: "丙", diZhi: "午", check: 1 });

  const yearsOf = async (yearType: number) =>
    YearGanZhi.array().parse(
      (await member(`/member/archive/event/year?archiveId=${kashgar}&yearType=${yearType}`)).data,
    );
  const years = await yearsOf(1);
  expect(years).toHaveLength(100);
  expect(years).toContainEqual({ year: 1990, ganZhi: "庚午", isChong: 1 });
  expect(years).toContainEqual({ year: 2009, ganZhi: "己丑", isHe: 1 });
  expect((await yearsOf(2)).slice(0, 2).map(({ year, ganZhi }) => year + ganZhi)).toEqual(["1984小运", "1994丁卯"]);
  expect(await yearsOf(3)).toEqual([]);

  // A new event begins with what runs now, but not among the dead.
  const present = (some: readonly YearGanZhi[]) => some.flatMap(({ year, check }) => (check === 1 ? [year] : []));
  expect([present(years), present(await yearsOf(2))]).toEqual([[2026], [2024]]);
  const { data } = await member(`/member/archive/event/year?archiveId=${hongli}&yearType=1`);
  expect(present(YearGanZhi.array().parse(data))).toEqual([]);
});

test("whoever is dead is warned of no year and gets no advice", async () => {
  const { caiYunTrend, ganQingTrend, shiYeTrend } = await detailOf(hongli);
  expect(caiYunTrend).toMatchObject({ goodYearList: [], badYearList: [], adviceList: [] });
  expect([ganQingTrend?.goodYearList, shiYeTrend?.goodYearList]).toEqual([[], []]);
  const { data } = await member(`/member/archive/yuanMingJu/${hongli}`);
  expect(data).toMatchObject({
    caiYun: { detailList: [] },
    qingGan: { shuXiangJianYi: [] },
    shiYe: { huiBiHangYe: "" },
  });
  expect((await member(`/member/archive/info/${hongli}`)).data).not.toHaveProperty("age");
});

test("the elements flow between the pillars, and with those of the present", async () => {
  const flowOfElements = async (query: object) => {
    const { data } = await member(`/circulation/relation?${new URLSearchParams({ archiveId: beijing, ...query })}`);
    return CirculationRelationResponse.parse(data);
  };
  const birth = await flowOfElements({});
  expect(birth).toMatchObject({ riZhuGanZhi: ["癸", "未"], liuNianGanZhi: ["丙", "午"], daYunGanZhi: ["庚", "寅"] });
  expect(birth.ganList[0]).toEqual({ relation: "克", indexList: [0, 3] });
  expect(birth.siZhuList).toHaveLength(10);
  expect(birth.siZhuList).toContainEqual({ indexList: [4, 0], relation: "克" });

  const six = await flowOfElements({ dayunLiunian: 1, liuNianGanZhi: "辛亥", daYunGanZhi: "" });
  expect(six.liuNianGanZhi).toEqual(["辛", "亥"]);
  expect(six.zhiList).toContainEqual({ relation: "冲", indexList: [0, 2] });
  expect(await member(`/circulation/relation?archiveId=${beijing}&liuNianGanZhi=甲丑`)).toMatchObject({
    msg: "干支有误",
  });
});

test("each member keeps for each record what shows of its flow", async () => {
  const reader = await server.member("13900000003");
  const { data: link } = await member<string>(`/member/archive/share/${beijing}`);
  const word = new URL(link).searchParams.get("archiveId");
  const chosen = { sizhuLiutong: 0, dayunLiunian: 1 };
  expect((await reader("/circulation/updateConfig", { archiveId: word, ...chosen })).success).toBe(true);
  expect((await reader(`/circulation/getConfig?archiveId=${word}`)).data).toEqual(chosen);
  for (const id of [beijing, word])
    expect((await member(`/circulation/getConfig?archiveId=${id}`)).data).toEqual({ sizhuLiutong: 1, dayunLiunian: 0 });
  const others = { archiveId: beijing, ...chosen };
  expect(await reader("/circulation/updateConfig", others)).toMatchObject({ msg: "档案不存在或已删除" });
});

test("what shows of a flow goes with the record, for its owner and for whoever has its link", async () => {
  const reader = await server.member("13900000003");
  const flows = async (archiveId: string) => {
    const link = (await member<string>(`/member/archive/share/${archiveId}`)).data;
    const word = new URL(link).searchParams.get("archiveId") ?? "";
    const chosen = { sizhuLiutong: 0, dayunLiunian: 1 };
    await member("/circulation/updateConfig", { archiveId, ...chosen });
    await reader("/circulation/updateConfig", { archiveId: word, ...chosen });
    return [archiveId, word];
  };
  const kept = await flows(beijing);
  const removed = await save({ birthTime: "2001-05-20 10:30" });
  const gone = await flows(removed);
  const left = async () => {
    const rows = await server.store.rows<{ record: string }>(sql`select distinct record from flow`);
    return rows.map(({ record }) => record).filter((record) => [...kept, ...gone].includes(record));
  };
  expect(await left()).toHaveLength(4);
  await member(`/member/archive/delete?archiveId=${removed}`);
  expect((await left()).toSorted()).toEqual(kept.toSorted());
});
