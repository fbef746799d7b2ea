import { afterAll, expect, test, vi } from "vitest";
import { ArchiveParams } from "#contract/archive.ts";
import { questions } from "./questions.ts";
import { reportPages } from "./reports/reportPages.ts";
import type { Services } from "./Services.ts";
import { testServer } from "./testServer.ts";

const server = await testServer();
afterAll(() => server.close());
const member = await server.member("13900000001");

const birth = { ...ArchiveParams.blank, birthTime: "1990-01-30 12:00" };
const { data: id } = await member<string>("/member/archive/save", birth);
const moment = { date: "2024-02-04 16:35", calendarType: 0, paipanType: 0, zhenTaiYangShi: 1 };
const method = { panStyle: 5, algorithm: 1, gender: 1, ziShiWeiMing: 1 };
const hexagrams = { originalHexagram: "山水蒙", changedHexagram: "山地剥" };
const cast = { question: "？", method: 2, date: "2024-02-10 12:00", calendarType: 0, ...hexagrams };
const relations = { month: "2024-02", pillar: 3, ganZhiRelations: Array(1000).fill(1) };

/** Each of these would hold up everybody, fill the disk or fail in the database. */
test.each<[string, object?]>([
  ["/member/archive/batchSave", Array(501).fill(birth)],
  ["/member/archive/ganZhiRelationDates", { ...relations, archiveId: Number(id) }],
  ["/member/qimen/start/v2", { ...moment, paipanMethod: 2, qijuType: 1, birthAddress: "省".repeat(1000) }],
  ["/member/taiyi/start", { ...moment, ...method, date: moment.date.padEnd(1000) }],
  ["/member/liuyao/start", { ...cast, date: cast.date.padEnd(1000) }],
  // The database takes this for the number.
  ["/circulation/updateConfig", { archiveId: id.padStart(1000, "0"), sizhuLiutong: 0, dayunLiunian: 0 }],
  ["/member/qimen/list?pageNum=9007199254740991"],
  ...["qimen", "liuyao", "taiyi", "hepan"].map((kind): [string] => [`/member/${kind}/list?pageSize=1001`]),
])("%s is refused beyond measure", async (path, body) => {
  expect(await member(path, body)).toMatchObject({ code: 400, msg: expect.stringMatching(/\p{Script=Han}/u) });
});

test("only members may send much: nobody else is read to the end", async () => {
  const much = { ...birth, name: "名".repeat(100_000) };
  const told = async (asked: Promise<{ msg: string }>) => (await asked).msg;
  expect(await told(member("/member/archive/batchSave", [much]))).toBe("内容过长，无法保存");
  expect(await told(server.visitor("/member/archive/batchSave", [much]))).toBe("请先登录");
  expect(await told(server.visitor("/archive/invitation/x", much))).toBe("内容过大，无法保存");
  // Reading millions of brackets or names takes seconds, for everybody.
  expect(await told(member("/member/config/update", much))).toBe("内容过大，无法保存");
});

test("whoever asks without end is refused, and nobody else", async () => {
  const answers = Promise.all(Array.from({ length: 600 }, () => member("/member/info/baseInfo")));
  const other = await server.member("13900000002");
  expect(await other("/member/info/baseInfo")).toMatchObject({ success: true });
  const refused = (await answers).filter(({ success }) => !success);
  expect(refused[0]).toMatchObject({ msg: "操作太频繁，请稍后再试" });
  expect(refused.length).toBeLessThan(110);
  expect(await member("/member/info/baseInfo")).toMatchObject({ success: true });
});

test("a failure is written down without the words that an address carries", async () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  const broken = { now: () => 0 } as Services;
  expect((await questions(broken).request("/archive/invitation/secret")).status).toBe(200);
  expect(log.mock.lastCall?.slice(0, 2)).toEqual(["GET", "/archive/invitation/:word"]);
  const report = await reportPages(broken).request("/report/annual?archiveId=secret");
  expect([report.status, await report.text()]).toEqual([500, expect.stringContaining("请稍后重试")]);
  expect(log.mock.lastCall?.[0]).toBe("/report/annual");
  log.mockRestore();
});
