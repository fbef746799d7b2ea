/*
 * Tests the reports in two ways: by rendering them directly for sample births and searching their
 * words, and by opening them through a server with members, records and addresses. `told` serves
 * the first way: it strips the markup and collects the labels of the drawings, from which scores
 * can be read as text. The server is started once and closed after the last test.
 */
import { afterAll, expect, test } from "vitest";
import { ArchiveParams } from "#contract/archive.ts";
import type { ReportCatalogModel } from "#contract/reports.ts";
import { understand } from "../chat/understanding/understand.ts";
import { now, testPerson } from "../readings/testPerson.ts";
import { testServer } from "../testServer.ts";
import { questionsFor } from "./audience.ts";
import { reportKinds } from "./kinds.ts";
import { reportHtml } from "./reportHtml.tsx";

const server = await testServer();
// The server goes by the same `now` as the reports rendered directly, so the expected names and
// figures do not depend on the day of the run.
server.clock.now = now;
afterAll(() => server.close());

const birth = { ...ArchiveParams.blank, birthTime: "2001-05-20 10:30" };
/**
 * Asks the app without going through a member, as anybody would who has only the address.
 */
const open = async (url: string) => {
  const page = await server.app.request(url);
  return { status: page.status, html: await page.text() };
};

/** A report of somebody, as its words and the labels of its drawings. */
function told(path: string, ...[time, born]: Parameters<typeof testPerson>) {
  // The path has to be one of `reportKinds`: the cast hides the undefined that an unknown one
  // would give.
  const kind = reportKinds.find((each) => each.path === path) as (typeof reportKinds)[number];
  const html = reportHtml(kind, { person: testPerson(time, born), now }, "hans", true);
  // `words` drops tags without a gap, so that a sentence broken up by tags is still found in one
  // piece. `lines` puts a break where tags stood, which keeps the approved texts readable.
  return {
    words: html.replace(/<[^>]+>/g, ""),
    lines: html.replace(/(<[^>]+>)+/g, "\n").trim(),
    labels: [...html.matchAll(/aria-label="([^"]+)"/g)].map(([, text]) => text),
  };
}

test("the annual report has the figures of the year", () => {
  const { words, labels } = told("annual", "2001-05-20 10:30");
  expect(words).toContain("丁未年，天河水");
  expect(words).toContain("2027年2月4日09:46立春算起，到2028年2月4日15:31为止");
  expect(words).toContain("春节在2月6日，农历年里没有立春");
  expect(words).toContain("不犯太岁");
  expect(words).toContain("12月走得顺");
  expect(words).toContain("流年命宫走到疾厄宫");
  for (const star of ["太阴化禄、天机化科在财帛宫", "天同化权在官禄宫", "巨门化忌在夫妻宫"])
    expect(words).toContain(star);
  // Reads the numbers before 分, minus signs included, from the first label that starts with the
  // title. A missing label gives an empty list, which fails the comparison.
  const scoresIn = (title: string) =>
    [...(labels.find((label) => label?.startsWith(title)) ?? "").matchAll(/(-?\d+)分/g)].map(([, score]) =>
      Number(score),
    );
  expect(scoresIn("各月的得分")).toEqual([0, 0, -12, -9, -12, -15, -9, -9, -9, 3, 6, -6]);
  // The second score of each of these four drawings is the one for 2027.
  const of2027 = ["各年的总分", "事业", "财运", "感情"].map((title) => scoresIn(title)[1]);
  expect(of2027).toEqual([-7, -11, -10, -10]);
});

// To be read when a change writes them anew: `npx vitest run server/reports -u`.
test.each(["annual", "birth", "luck"])("the %s report reads as it was approved", async (path) => {
  // `lines` is trimmed, so a line break is added for the end of the approved file.
  await expect(`${told(path, "2001-05-20 10:30").lines}\n`).toMatchFileSnapshot(`approved/${path}.txt`);
});

test("lunar years with two 立春 and a leap month are told so", () => {
  const kind = reportKinds[0] as (typeof reportKinds)[number];
  // Brings its own time, as the annual report depends on when it is asked for. The offset fixes
  // the moment whatever the time zone of the machine.
  const in2025 = { person: testPerson("2001-05-20 10:30"), now: Date.parse("2025-03-01T12:00+08:00") };
  expect(reportHtml(kind, in2025, "hans", false)).toMatch(/这一年闰六月，农历年里有两个立春/);
});

test("without an hour nothing is told that hangs on it", () => {
  // The time given below is noon, and this flag has to keep it from being taken for a known hour.
  const born = { hourUnknown: 1 } as const;
  for (const path of ["annual", "birth", "luck"]) {
    const { words } = told(path, "2001-05-20 12:00", born);
    // The second argument of `expect` appears when it fails and tells which of the three reports
    // was wrong.
    expect(words, path).not.toMatch(/命宫|起运|戊午/);
  }
  expect(told("birth", "2001-05-20 12:00", born).words).toContain("时辰不详，按正午排盘");
});

test("a child reads nothing of love, work or money, and nobody advises the dead", () => {
  for (const path of ["annual", "birth", "luck"]) {
    // 您 is in the pattern for the child as well as in that for the dead: neither may be addressed
    // with it.
    const child = told(path, "2018-03-05 08:00").words;
    expect(child, path).not.toMatch(/感情|事业|财运|您/);
    const dead = told(path, "1901-03-05 08:00").words;
    expect(dead, path).not.toMatch(/您|往后看|最合|2027年最/);
  }
});

test("a girl of seventeen reads of her school, not of salaries and suitors", () => {
  for (const path of ["annual", "birth", "luck"]) {
    // Asks for 学业 as well, since the list of unwanted words alone would also pass on a report that
    // says nothing of school.
    const { words } = told(path, "2009-10-05 08:00", { gender: 1 });
    expect(words, path).toMatch(/学业/);
    expect(words, path).not.toMatch(/财运|固定收入|换工作|想见的人|感情|钱的事|晚辈/);
  }
});

test("luck is headed by what lies ahead, not by a childhood or by an age of ninety", () => {
  // 一生 is put before each title, so a title only counts where it directly follows those two signs
  // in the stripped words.
  for (const [birth, title] of [
    ["1979-09-15 10:30", "53到62岁比现在更顺"],
    ["2001-05-20 10:30", "现在正走在高处"],
    ["1946-03-15 10:30", "高处低处，各有用处"],
  ] as const)
    expect(told("luck", birth).words, birth).toContain(`一生${title}`);
});

// Each row holds the end of the test's name, the report, a birth and a pattern that must not be
// found. With the `s` flag `.*` also runs over line breaks, so `长处是.*长处是` catches a phrase told
// twice anywhere in the report. `相冲.{0,9}聚少离多` catches two phrases only if at most nine signs
// stand between them. All rows are rendered with `gender: 1`.
test.each([
  ["trades for who has done her work", "birth", "1930-02-10 08:00", /适合的行业/],
  ["twice what she is good at", "birth", "1986-05-05 21:00", /长处是.*长处是/s],
  ["it twice where little else is said", "birth", "1997-09-11 14:10", /长处是.*长处是/s],
  ["that earth is no help, and then that it is", "birth", "1990-12-02 18:29", /分数里就没有它。.*帮得上您的是土/s],
  ["of children whom she may not have", "annual", "1988-09-07 19:52", /孩子/],
  ["of work at seventy-six", "annual", "1951-10-23 13:57", /工作|事业/],
  ["that she sees little of a husband who may have died", "annual", "1940-11-18 21:20", /相冲.{0,9}聚少离多/],
  ["that a wife easily meets somebody", "annual", "1983-07-17 03:00", /认识/],
  ["at seventy-nine that love takes her breath", "annual", "1947-05-24 03:57", /喘不过气|争起来/],
  ["at eighty how she earns", "birth", "1946-03-06 22:42", /挣得|长技|本职/],
  ["of quarrels in a year in which she may be alone", "annual", "1999-06-06 07:42", /争起来|与您相配/],
  ["at seventeen of partners in business", "annual", "2010-08-30 13:10", /合伙|应酬/],
  ["at ninety of her elders", "annual", "1936-09-20 18:00", /长辈/],
])("nobody reads %s", (_, path, time, wrong) => expect(told(path, time, { gender: 1 }).words).not.toMatch(wrong));

test("small children read nothing of school, and whoever outlives her luck is spoken to", () => {
  for (const path of ["annual", "luck"])
    expect(told(path, "2025-06-15 12:00").words, path).not.toMatch(/考场|作业|功课/);
  // The reverse of the test on the dead: somebody born in 1931 has to be addressed with 您.
  for (const path of ["annual", "birth"])
    expect(told(path, "1931-12-03 11:00", { gender: 1 }).words, path).toMatch(/您/);
});

test("each month has words of its own, and the heading is true of all of them", () => {
  const kind = reportKinds[0] as (typeof reportKinds)[number];
  const person = testPerson("1988-08-08 21:15", { gender: 1 });
  // Works on the markup and not on `told`, because the pattern needs the tags to find the heading
  // and the list. Without a match `title` is undefined and the next check fails.
  const [, title, , list = ""] =
    /十二个月<\/p><h2>(.+?)<\/h2>(.+?)<ol class="months">(.+?)<\/ol>/s.exec(
      reportHtml(kind, { person, now }, "hans", true),
    ) ?? [];
  // Neither April nor December is a turn: the best month comes late, and January is slow again.
  expect(title).toBe("2月到3月走得顺");
  // A month's paragraph may join several effects with ；, so they are split before they are
  // compared: `A；B` and `B；C` would give four effects but only three different ones, and fail.
  const effects = [...list.matchAll(/<p>(.+?)<\/p>/g)].flatMap(([, text = ""]) => text.split("；"));
  // Keeps the comparison below from passing on an empty or nearly empty list.
  expect(effects.length).toBeGreaterThan(12);
  expect(new Set(effects).size).toBe(effects.length);
});

test("小岚师兄 understands every question that a report ends with", () => {
  // Births from 1901 to 2025, because the questions depend on the person as well as on the report.
  const people = [
    "2001-05-20 10:30",
    "2018-03-05 08:00",
    "2025-06-15 12:00",
    "1950-03-05 08:00",
    "1901-03-05 08:00",
  ].map((time) => testPerson(time));
  const questions = people.flatMap((person) => reportKinds.flatMap((kind) => questionsFor(kind, person, 2027)));
  // People and reports may share questions, so the set tries each one once. 不懂 and 题外 are the
  // topics that count as not understood.
  for (const question of new Set(questions))
    expect(understand(question, undefined, now, 2001).topic, question).not.toMatch(/不懂|题外/);
});

test("whoever has a report's address reads it, and nothing else of the record", async () => {
  const member = await server.member("13900000001");
  // The name holds markup and 里, a sign that the change to traditional script could alter; the
  // address holds places that must not turn up in any report.
  const { data: id } = await member<string>("/member/archive/save", {
    ...birth,
    ...{ name: "里<b>&里", birthAddress: "广东省_深圳市_南山区" },
  });
  const { data } = await member<ReportCatalogModel[]>("/member/reports");
  expect(data.map(({ name }) => name)).toEqual(["丁未年报", "本命报告", "大运报告"]);
  // The names were compared just above, so the first entry is known to be the annual report.
  const [annual] = data as [ReportCatalogModel];
  const word = new URL(annual.h5Url).searchParams.get("archiveId") ?? "";
  // At least forty signs have to follow `r-`; longer words pass too, as the pattern has no end.
  expect(word).toMatch(/^r-.{40}/);
  for (const { h5Url, archiveId } of data) {
    // The catalogue itself still gives the id of the record; only the address carries the word
    // instead.
    expect(archiveId).toBe(String(id));
    const { status, html } = await open(`${h5Url}&script=hant`);
    expect(status).toBe(200);
    // A name is no text of ours: it stays as it was written.
    expect(html).toContain("里&lt;b&gt;&amp;里");
    expect(html).toMatch(/lang="zh-Hant"/);
    // From the day on which luck begins the minute of the birth could be reckoned.
    expect(html).not.toMatch(/10:30|5月20日|深圳|南山|<b>&|起运|交接/);
  }
  // The word opens no chart.
  expect(await member(`/member/archive/${word}`)).toMatchObject({ success: false });
  expect(await member(`/member/archive/yuanMingJu/${word}`)).toMatchObject({ success: false });

  // Has to come before the record is deleted, so that the 404 can only be due to the unknown path.
  expect((await open(annual.h5Url.replace("annual", "other"))).status).toBe(404);
  // From here on the address that just opened the report has to answer 404, although the word in
  // it is unchanged.
  await member(`/member/archive/delete?archiveId=${id}`);
  const gone = await open(annual.h5Url);
  expect([gone.status, gone.html]).toEqual([404, expect.stringContaining("档案不存在或已删除")]);
});

test("visitors and members without a record see what there is, and no address", async () => {
  // Takes the asking function as an argument, so that a visitor and a member without records go
  // through the same check.
  const addresses = async (ask: typeof server.visitor) =>
    (await ask<ReportCatalogModel[]>("/member/reports")).data.map(({ h5Url }) => h5Url);
  // Three empty strings and not an empty list: the reports are still offered, but there is nothing
  // to open.
  expect(await addresses(server.visitor)).toEqual(["", "", ""]);
  expect(await addresses(await server.member("13900000002"))).toEqual(["", "", ""]);
});
