import { afterAll, expect, test } from "vitest";
import { ArchiveParams } from "#contract/archive.ts";
import { ZhengyuArchive } from "#contract/ZhengyuArchive.ts";
import { HOUSES, STARS } from "#engines/zhengyu/index.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
afterAll(() => server.close());
const anna = await server.member("13900000001");

const read = async (id: string, asker = anna) =>
  ZhengyuArchive.parse((await asker(`/member/archive/zhengyu/${id}`)).data);

test("a birth is answered with its place, and to its owner with the note beside the chart", async () => {
  const beijing = { countryCode: "100000", provCode: "110000", cityCode: "110100", areaCode: "110101" };
  const birth = { ...ArchiveParams.blank, ...beijing, birthAddress: "北京市_北京市_东城区", name: "李白" };
  const { data: id } = await anna<string>("/member/archive/save", { ...birth, birthTime: "2001-05-20 10:30" });
  if (!id) throw new Error("not saved");
  expect(await read(id)).toMatchObject({ name: "李白", year: 2001, birthAddress: "北京市_北京市_东城区", piZhu: "" });
  expect((await read(id)).lat).toBeCloseTo(39.9, 0);

  const note = (piZhu: string) => anna("/member/archive/saveZhengYuPiZhu", { memberArchiveId: id, piZhu });
  await anna("/member/archive/note/save", { archiveId: id, source: 1, health: "安" });
  expect(await note("木".repeat(500))).toMatchObject({ success: true });
  expect(await note("木".repeat(501))).toMatchObject({ success: false, msg: "笔记最多500字" });
  expect((await read(id)).piZhu).toBe("木".repeat(500));
  expect((await anna(`/member/archive/note?archiveId=${id}&source=1`)).data).toMatchObject({ health: "安" });

  const { data: link } = await anna<string>(`/member/archive/share/${id}`);
  const word = new URL(link ?? "").searchParams.get("archiveId") ?? "";
  const seen = await read(word, await server.member("13900000002"));
  expect([seen.name, seen.piZhu]).toEqual(["李白", undefined]);
});

const ask = async (type: string, data: string) =>
  (await server.visitor<string | null>(`/explain/get?${new URLSearchParams({ type, data })}`)).data ?? "";

test.each([
  ["zyXingYao", STARS.map((star) => `${star}-命宫`)],
  ["zyXingYao", HOUSES.map((house) => `日-${house}`)],
  ["zyShiErGong", HOUSES],
])("every %s that a chart can ask for has texts of a length that people read", async (type, asked) => {
  for (const data of asked) {
    const paragraphs = (await ask(type, data)).split("</p>").filter(Boolean);
    const written = paragraphs.filter((paragraph) => !paragraph.startsWith("<p>它"));
    expect(written.length, data).toBeGreaterThan(0);
    for (const text of written) expect(text.length - 3, text).toBeGreaterThanOrEqual(40);
    for (const text of written) expect(text.length - 3, text).toBeLessThanOrEqual(100);
  }
});

test.each([
  ["zyXingYao", "水-相貌", /辰星.*庙于午，旺于子巳申，在壁参轸箕四宿为殿.*相貌宫/s],
  ["zyXingYao", "计-命宫", /庙于巳亥，旺于寅卯戌。/],
  ["zyShiErGong", "命宫", /对宫是夫妻宫，三方宫是男女宫与迁移宫/],
  ["zyMingZhu", "水夏,月水度,木月度", /水克火，这时的水称为囚.*月亮，落在水度，水与水同气.*木星，落在月度，水生木/s],
  ["zyMingZhu", "土春,土火度,日月度", /按四季论，木当令，木克土，这时的土称为死，.*与寿命无关.*八字则按月令论/s],
  ["zyMingZhu", "水夏,月水度", /^$/],
  ["zyXingYao", "constructor-命宫", /^$/],
])("%s of %s", async (type, data, text) => expect(await ask(type, data)).toMatch(text));
