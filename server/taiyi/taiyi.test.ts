import { expect, test } from "vitest";
import type { TaiyiReading, TaiyiRecord } from "#contract/taiyi.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
server.clock.now = Date.UTC(2027, 0, 1, 4);
const anna = await server.member("13800000001");

const moment = { date: "2025-08-01 10:30", calendarType: 0, paipanType: 0, zhenTaiYangShi: 0 };
const method = { panStyle: 3, algorithm: 1, gender: 0, ziShiWeiMing: 1 };
const start = (changes: object = {}, as = anna) =>
  as<string>("/member/taiyi/start", { ...moment, ...method, ...changes });
const read = async (id: string) => (await anna<TaiyiRecord>(`/member/taiyi/${id}`)).data;
const reading = async (id: string, changes: object = {}, as = anna) => {
  const query = new URLSearchParams(
    Object.entries({ ...method, offsetHour: 0, ...changes }).map(([k, v]) => [k, `${v}`]),
  );
  return (await as<TaiyiReading>(`/member/taiyi/${id}/reading?${query}`)).data;
};

test("a moment is kept once with its method, whatever calendar it was given in", async () => {
  const { data: id } = await start({ key: "once", panStyle: 5, gender: 1 });
  expect((await start({ key: "once", panStyle: 5, gender: 1 })).data).toBe(id);
  expect(await read(id)).toMatchObject({ time: "2025-08-01 10:30", panStyle: 5, gender: 1, shiXiang: "", note: "" });

  const lunar = await start({ date: "2025-闰六月-初八 10:30", calendarType: 1 });
  expect(await read(lunar.data)).toMatchObject({ month: 6, day: 8, runYue: 1, time: "2025-闰六月-初八 10:30" });
  const { data: list } = await anna<TaiyiRecord[]>("/member/taiyi/list?pageSize=2");
  expect(list.map((record) => record.id)).toEqual([lunar.data, id]);
});

test.each([
  { date: "2025-02-30 10:30", msg: "排盘时间有误，请重新选择" },
  { date: "", msg: "请选择您的排盘时间" },
  { panStyle: 6, msg: "请求内容有误" },
])("$date $panStyle makes no record", async ({ msg, ...changes }) => {
  const before = (await anna<TaiyiRecord[]>("/member/taiyi/list")).data.length;
  expect(await start(changes)).toMatchObject({ success: false, msg });
  expect((await anna<TaiyiRecord[]>("/member/taiyi/list")).data).toHaveLength(before);
});

test("matter and note are kept each for itself", async () => {
  const { data: id } = await start();
  await anna(`/member/taiyi/update/${id}`, { shiXiang: "出行" });
  await anna(`/member/taiyi/update/${id}`, { note: "宜缓" });
  expect(await read(id)).toMatchObject({ shiXiang: "出行", note: "宜缓" });
  expect(await anna(`/member/taiyi/update/${id}`, { note: "长".repeat(501) })).toMatchObject({ success: false });
  await anna(`/member/taiyi/update/${id}`, { note: "" });
  expect(await read(id)).toMatchObject({ shiXiang: "出行", note: "" });
});

test("a chart is read in sentences, with what the old book says of the same", async () => {
  const { data: id } = await start();
  const { sections, palaces } = await reading(id);
  const [basic, secret, hexagram, fortune, limit] = sections;
  expect(basic).toMatch(/^<p>阴遁30局，积数7019742。太乙在子宫，分野齐兖。<\/p>/);
  expect(basic).toContain("<h3>惊门</h3>");
  expect(secret).toMatch(/^<p>客大与太乙同宫，为囚。<\/p>/);
  expect(hexagram).toMatch(/^<p>卦法没有传下/);
  expect(fortune).toContain("<p>主算2：无天、无地、短。</p>");
  expect(limit).toContain("<p>农历2025年：阳九在巳宫，百六在午宫。</p>");
  expect(limit).not.toContain("旧书");
  expect(Object.keys(palaces)).toHaveLength(17);
  expect(palaces.申).toContain("<p>合神：太岁的六合。</p>");
  expect(palaces.子).toContain("<h3>客大将</h3>");
  // 太乙 stands in 子; the god of that name is another one.
  expect(palaces.乾).toContain("九宫贵神为太乙。");
  expect((await reading(id, { offsetHour: 2 })).sections[0]).toContain("阴遁31局");
});

test("what the old book says of two things at once is quoted once", async () => {
  const { data: id } = await start({ date: "2027-01-01 17:08", panStyle: 0 });
  const fortune = (await reading(id, { panStyle: 0 })).sections[3];
  expect(fortune).toContain("<p>主算16：长、将吏卒备。</p><p>客算3：无天、无地、短。</p>");
  expect(fortune).toContain("<h3>长、短</h3>");
  expect(fortune?.match(/长算宜缓/g)).toHaveLength(1);
});

test("which kind a pattern is of is said, and the old book tells both", async () => {
  const { data: id } = await start({ date: "1990-01-20 08:20" });
  const secret = (await reading(id, { panStyle: 5, gender: 1 })).sections[1];
  expect(secret).toContain("<p>客大距太乙一宫，为宫迫。</p>");
  expect(secret).toContain("宫迫灾微缓，辰迫灾急疾。");
});

test("a life has its limits, and nobody reads what old books fear for his age", async () => {
  // She goes back from 亥, and is in 戌 from 4 to 13.
  for (const [year, age, stage, palace] of [
    [1950, 78, "末限", "卯"],
    [1990, 38, "中限", "未"],
    [2020, 8, "初限", "戌"],
  ]) {
    const { data: id } = await start({ date: `${year}-01-20 08:20` });
    const told = (await reading(id, { panStyle: 5, gender: 1 })).sections[4];
    expect(told).toMatch(new RegExp(`^<p>今年虚岁${age}，在${stage}。.*格局差者凶。”</p>$`, "s"));
    expect(told).toContain(`阳九：3岁从亥宫起，次年移宫，此后每宫十年，现在${palace}宫。`);
  }

  const emperor = await start({ date: "0598-01-23 09:00" });
  const long = (await reading(emperor.data, { panStyle: 5 })).sections[4];
  expect(long).toMatch(/^<p>阳九：2岁从寅宫起，次年移宫，此后每宫十年。<\/p>/);
  expect(long).not.toMatch(/今年|现在|末限/);
});

test("readers of traditional characters get everything in theirs", async () => {
  const { data: id } = await start();
  const { sections, palaces } = await reading(
    id,
    {},
    await server.member("13800000001", { "Accept-Language": "zh-hant" }),
  );
  expect(sections[0]).toContain("陰遁30局，積數7019742");
  expect(palaces.坤).toContain("大遊太乙者");
});
