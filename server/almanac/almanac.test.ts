import { afterAll, expect, test } from "vitest";
import type { DiscoverFolkCustomTab, DiscoveryOverviewModel, TodayYunShiModel } from "#contract/almanac.ts";
import { ArchiveParams, ArchiveSave } from "#contract/archive.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
afterAll(() => server.close());
const member = await server.member("13800000001");
const other = await server.member("13800000002");

const place = { countryCode: "100000", provCode: "330000", cityCode: "330100", areaCode: "330102" };
async function save(asker: typeof member, birth: object): Promise<string> {
  const record = ArchiveSave.parse({ ...ArchiveParams.blank, ...place, zhenTaiYangShi: 0, name: "张三", ...birth });
  return (await asker<string>("/member/archive/save", record)).data;
}
const man = await save(member, { birthTime: "2001-05-20 10:30", tagId: "0" });

test("a day has figures for the member's own birth, and says by which rule", async () => {
  const day = "date=2024-02-24";
  const { data } = await member<TodayYunShiModel>(`/member/archive/todayYunShi?${day}`);
  expect(data).toMatchObject({
    ...{ archiveId: man, name: "张三", gender: 0, shengXiao: "蛇", birthday: "2001-05-20 10:30" },
    ...{ nianGan: "辛", nianZhi: "巳", yueGan: "癸", yueZhi: "巳", riGan: "癸", riZhi: "未" },
    ...{ score: "38", cyScore: "44", qgScore: "50", syScore: "43" },
  });
  const overview = await member<DiscoveryOverviewModel>(`/member/discovery/discoveryOverview?${day}&archiveId=${man}`);
  expect(overview.data.tags.map(({ tag }) => tag)).toEqual(["合到日柱", "元宵节", "计分方法"]);
  expect(overview.data.tags.map(({ detail }) => detail !== "")).toEqual([true, false, true]);
});

test("a lunar birth has its solar birthday; without a record, or with one that is gone, there is nothing", async () => {
  const ask = (query: string) => other<TodayYunShiModel | null>(`/member/archive/todayYunShi?date=2024-02-24${query}`);
  expect(await ask("")).toMatchObject({ success: true, data: null });
  expect(await ask(`&archiveId=${man}`)).toMatchObject({ success: true, data: null });
  await save(other, { birthTime: "2001-闰四月-初五 10:30", calendarType: 1 });
  expect((await ask("")).data?.birthday).toBe("2001-05-27 10:30");
});

test("the days of a month are found for a chart by activities and by relations", async () => {
  const keywords = "month=2026-06&yiji=1&keyword=约会&keyword=表白";
  const june = ["01", "02", "12", "13", "22", "25"].map((day) => `2026-06-${day}`);
  expect((await member(`/member/archive/keywordDates?archiveId=${man}&${keywords}`)).data).toEqual(june);
  const lists = await member<{ yi: string[] }>(`/member/archive/dateKeywords?archiveId=${man}&date=2026-06-19`);
  expect(lists.data.yi).toContain("交友");
  const question = { archiveId: Number(man), month: "2026-06", pillar: 3, diZhiRelations: [4] };
  expect((await member("/member/archive/ganZhiRelationDates", question)).data).toEqual(["2026-06-08", "2026-06-20"]);
});

test("nobody learns of another's birth", async () => {
  const query = `archiveId=${man}&date=2026-06-19&month=2026-06&yiji=1&keyword=约会`;
  for (const path of ["dateKeywords", "keywordDates"]) {
    expect((await other(`/member/archive/${path}?${query}`)).success).toBe(false);
    expect((await server.visitor(`/member/archive/${path}?${query}`)).code).toBe(403);
  }
  const question = { archiveId: Number(man), month: "2026-06", pillar: 3, diZhiRelations: [4] };
  expect((await other("/member/archive/ganZhiRelationDates", question)).success).toBe(false);
  expect((await server.visitor("/member/archive/todayYunShi?date=2026-06-19")).code).toBe(403);
});

test.each(["2026-02-30", "1582-10-10", "2100-01-01", "2026-6-1", ""])("%j is no date", async (date) =>
  expect(await member(`/member/archive/todayYunShi?date=${date}`)).toMatchObject({ success: false, msg: "日期有误" }),
);

test("visitors read the customs of an hour, each in his script", async () => {
  const ask = (time: string, headers = {}) =>
    server.as("", headers)<DiscoverFolkCustomTab[]>(`/member/discovery/hourFolklore?time=2026-06-19 ${time}:00`);
  const titles = async (time: string) => (await ask(time)).data.map(({ title }) => title);
  expect(await titles("23:00")).toEqual(["夜半", "胆", "三更"]);
  expect(await titles("00:59")).toEqual(["夜半", "胆", "三更"]);
  expect(await titles("12:00")).toEqual(["日中", "心"]);
  expect((await ask("05:00", { "Accept-Language": "zh-hant" })).data[0]?.content).toContain("點卯");
});

test("every custom is told in 40 to 100 characters", async () => {
  for (let hour = 0; hour < 24; hour += 2) {
    const { data } = await server.visitor<DiscoverFolkCustomTab[]>(
      `/member/discovery/hourFolklore?time=2026-06-19 ${String(hour).padStart(2, "0")}:00:00`,
    );
    for (const { content } of data) expect(content).toMatch(/^.{40,100}$/);
  }
});
