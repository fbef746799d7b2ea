import { afterAll, expect, test } from "vitest";
import { KxianData } from "#contract/lifeCurve.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
server.clock.now = Date.UTC(2026, 5, 19);
afterAll(() => server.close());
const member = await server.member("13900000001");
const beijing = {
  ...{ name: "李明", birthTime: "2001-05-20 10:30", zhenTaiYangShi: 0, birthAddress: "北京市_北京市_东城区" },
  ...{ countryCode: "100000", provCode: "110000", cityCode: "110100", areaCode: "110101" },
};
const save = async (birth = {}) => (await member<string>("/member/archive/save", { ...beijing, ...birth })).data;
const curveOf = async (id: string, asker = member) =>
  KxianData.parse((await asker(`/member/archive/kxian?archiveId=${id}`)).data);
const isMade = async (id: string) => (await member(`/member/archive/hask/${id}`)).data;
const yearOf = ({ socreList }: KxianData, year: number) => socreList.find((each) => each.year === year);

test("a life in words and figures", async () => {
  const curve = await curveOf(await save());
  expect(curve).toMatchObject({
    ...{ shengXiao: "蛇", name: "李明", gender: 0, birthday: "农历：2001年四月廿八 巳时" },
    ...{ tiangan: "辛癸癸丁", dizhi: "巳巳未巳" },
    zongHe:
      "95年平均47.6分。前八步大运中，辛卯（16至25岁）平均53.4分，为最高；己丑（36至45岁）平均31.6分，为最低。流年最高78分：2032壬子、2092壬子；最低10分：2039己未。现行流年2026丙午，42分。",
    shiYe: expect.stringMatching(/^官杀属土，为命局忌神。.*较顺的年份：2031辛亥、2032壬子、2034甲寅、2035乙卯。/),
    caiYun: expect.stringMatching(/^财星属火，为命局仇神。专注本业/),
    qingGan: expect.stringMatching(/^财星属火，为命局仇神。容易为对方操心/),
  });
  expect(yearOf(curve, 2032)).toEqual({
    ...{ year: 2032, age: 32, open: 72, close: 78, high: 86, low: 72, score: 78 },
    reason:
      "2032年壬子年，整体分数78。天干壬为劫财、用神，地支子为比肩、用神，行庚寅大运。人缘好，热心有回报。同伴得力，一起做的事容易成。年内壬子月最顺。",
  });
  expect(yearOf(curve, 2001)?.reason).toContain("，行丙辰小运。");
  // Stem and branch bring the same, which is told once.
  expect(yearOf(curve, 2039)?.reason.match(/。/g)).toHaveLength(4);
});

test("nobody advises a baby on promises, debts and posts, but its good years are named", async () => {
  const { shiYe, caiYun, qingGan } = await curveOf(await save({ birthTime: "2025-08-12 06:20" }));
  for (const text of [shiYe, caiYun, qingGan]) expect(text).toMatch(/^..属.，为命局..。较顺的年份：20[45]/);
});

test("it is made once for a record, goes with it, and follows its judgements", async () => {
  const id = await save();
  expect(await isMade(id)).toBe(false);
  const head = await member(`/member/archive/kxian?archiveId=${id}&head=1`);
  expect(KxianData.parse(head.data)).toMatchObject({ name: "李明", tiangan: "辛癸癸丁", socreList: [] });
  expect(await isMade(id)).toBe(false);
  const before = await curveOf(id);
  expect(await isMade(id)).toBe(true);

  const roles = new URLSearchParams({ archiveId: id, xi: "木", xiang: "火", xian: "土", chou: "金", ji: "水" });
  await member(`/member/archive/updateXiJi?${roles}`);
  expect(yearOf(await curveOf(id), 2032)?.close).toBeLessThan(yearOf(before, 2032)?.close ?? 0);
  await member(`/member/archive/delete?archiveId=${id}`);
  expect((await member(`/member/archive/hask/${id}`)).success).toBe(false);
});

test.each([
  ["an emperor", "900000001"],
  ["a singer who would be 73", "900000685"],
])("%s has one at once, without the hour that nobody knows", async (_, id) => {
  expect(await isMade(id)).toBe(true);
  const curve = await curveOf(id);
  expect([curve.tiangan.length, curve.birthday.endsWith("时辰不详，按正午排盘")]).toEqual([3, true]);
  expect(curve.socreList[0]?.reason).not.toContain("小运");
  expect(curve.zongHe).not.toContain("现行流年");
  // The dead need no advice any more, and have no age.
  expect(curve.shiYe).toMatch(/^官杀属.，为命局..。$/);
  expect((await member<{ age?: string }>(`/member/archive/info/${id}`)).data.age).toBeUndefined();
});

test("in traditional characters", async () => {
  const reader = await server.member("13900000001", { "Accept-Language": "zh-hant" });
  const { birthday, caiYun, socreList } = await curveOf(await save(), reader);
  expect(birthday).toBe("農曆：2001年四月廿八 巳時");
  expect(caiYun).toMatch(/^財星屬火/);
  expect(socreList[31]?.reason).toContain("人緣好，熱心有回報。");
});
