import { afterAll, expect, test } from "vitest";
import { MdhmResponse, XiPanResponse } from "#contract/analysis.ts";
import type { ArchiveInfo } from "#contract/archiveInfo.ts";
import { GanZhiRelationResponse, type YuanpanData } from "#contract/baseChart.ts";
import type { CirculationRelationResponse } from "#contract/circulation.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
afterAll(() => server.close());
const member = await server.member("13900000001");

/** 戊午 乙丑 戊午, and at noon 戊午 again. */
const taizong = "900000001";
const armstrong = "900000648";
const HOUR = 3;

test("nothing is told of an hour that nobody knows but the pillar of noon", async () => {
  const { data: info } = await member<ArchiveInfo>(`/member/archive/info/${taizong}`);
  expect(info.wuXing?.map(({ name, num }) => name + num).join(" ")).toBe("木1 火2 土3 金0 水0");
  expect([info.taiYuan, info.mingGong, info.shenGong]).toEqual(["丙辰", undefined, undefined]);

  const { data: base } = await member<YuanpanData>(`/member/archive/yuanMingJu/${taizong}`);
  expect(base.zhuList[HOUR]).toMatchObject({ tianGan: "戊", diZhi: "午", shenSha: [], hourUnknown: 1 });
  expect([base.diZhiBenMing, base.zhuBenMing]).toEqual([
    ["丑午害", "午午自刑"],
    [{ name: "乙丑盖头", indexList: [1] }],
  ]);

  const { data: flow } = await member<CirculationRelationResponse>(`/circulation/relation?archiveId=${taizong}`);
  expect(flow.shiZhuGanZhi).toEqual(["戊", "午"]);
  const places = [...flow.ganList, ...flow.zhiList, ...flow.siZhuList].map(({ indexList }) => indexList);
  expect(places).not.toHaveLength(0);
  expect(places.flat()).not.toContain(HOUR);
});

test("an American born at an unknown hour has no later birthday in Beijing", async () => {
  const { data: info } = await member<ArchiveInfo>(`/member/archive/info/${armstrong}`);
  expect(info).toMatchObject({ yangli: "1930-08-05 时辰不详", bjTime: "1930-08-05 时辰不详" });
});

test("luck begins at about an age, and before it there are years without small luck", async () => {
  const chart = XiPanResponse.parse((await member(`/member/archive/detail/${taizong}`)).data);
  expect([chart.qiYun, chart.jiaoYun, chart.taiMingShenList]).toEqual(["约3年1个月", "", undefined]);
  const [small, ...decades] = chart.daYunList;
  expect([small?.isXiaoYun, small?.ganZhiList, small?.daYunZhu]).toEqual([1, undefined, undefined]);
  const years = chart.daYunList.flatMap(({ liuNianList }) => liuNianList);
  expect(years.filter(({ xiaoYun, xiaoYunZhu }) => xiaoYun || xiaoYunZhu)).toEqual([]);
  // 甲子 clashes with the pillars of year, day and noon alike.
  const marks = [...decades, ...years].flatMap(({ heChongList = [] }) => heChongList.map(({ name }) => name));
  expect(marks).toContain("年日");
  expect(marks.join("")).not.toContain("时");
  const times = MdhmResponse.parse((await member(`/member/archive/getMdhm/${taizong}?daYunIndex=1&yearIndex=0`)).data);
  expect(times.liuYueList.map(({ yunQi }) => yunQi)).toEqual(Array(12).fill(undefined));
});

test("lines between columns leave out one that nobody knows", async () => {
  const lines = async (gan: string, zhi: string) =>
    GanZhiRelationResponse.parse(
      (await member(`/member/archive/ganZhiRelation?${new URLSearchParams({ gan, zhi })}`)).data,
    );
  // With noon the two 午 beside each other would be the ones that punish themselves.
  const { ganRelationList, zhiRelationList } = await lines("戊,乙,戊,", "午,丑,午,");
  expect([...ganRelationList, ...zhiRelationList]).toEqual([{ relation: "刑", indexList: [0, 2], heErBuHua: 0 }]);
});
