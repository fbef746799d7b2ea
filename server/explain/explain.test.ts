import { expect, test } from "vitest";
import { shenshaNames } from "#contract/settings/shenshaNames.ts";
import { CHUAN_GONG_SPIRITS, COMBINATIONS, PATTERNS, shenshaOf } from "#engines/bazi/index.ts";
import { EarthBranch, HeavenStem, SixtyCycle } from "#engines/kairal/index.ts";
import { testServer } from "../testServer.ts";

const { as, visitor } = await testServer();
const ask = (type: string, data: string, asker = visitor) =>
  asker<string | null>(`/explain/get?${new URLSearchParams({ type, data, hasStyle: "0" })}`).then((got) => got.data);

test("what has no text is answered without one", async () => {
  expect(await ask("constructor", "name")).toBeNull();
  expect(await ask("naYin", "constructor")).toBeNull();
});

test.each([
  ["zhuXing", "正官", /^<p>克日干/],
  ["zhuXing", "正官在年干", /正官.*在年干/s],
  ["cangGan", "七杀在月支", /七杀.*月令/s],
  ["naYin", "甲子-海中金", /甲子、乙丑/],
  ["yiZhuLunMing", "甲子坐正印", /坐正印.*甲子/s],
  ["changsheng", "帝旺", /壮年/],
  ["xiJi", "木", /^木主仁/],
  ["lifeCurve", "计分方法", /收盘是当年的分数/],
  // Wood is at its height in spring, fed in winter, and weak in autumn.
  ["mingZhuWuXing", "甲寅", /甲为阳木.*称为旺/s],
  ["mingZhuWuXing", "甲子", /称为相/],
  ["mingZhuWuXing", "甲酉", /古称死/],
  ["mingZhuWuXing", "甲", /甲为阳木/],
  ["liuyao", '{"kind":"spirit","spirit":"玄武","relative":"父母"}', /玄武属水/],
  ["liuyao", '{"kind":"relative","spirit":"玄武","relative":"父母"}', /文书/],
])("%s of %s is explained", async (type, data, text) => {
  expect(await ask(type, data)).toMatch(text);
});

test.each([
  ["geJu", PATTERNS],
  ["shiShenZuHe", COMBINATIONS],
  ["chuanGong", CHUAN_GONG_SPIRITS],
])("every %s that a chart can have has a text", async (type, names) => {
  for (const name of names) {
    const text = (await ask(type, name))?.replaceAll(/<\/?p>/g, "") ?? "";
    expect(text.length, name).toBeGreaterThanOrEqual(60);
    expect(text.length, name).toBeLessThanOrEqual(200);
  }
});

test("every shensha that a chart can show has a text", async () => {
  for (const name of Object.values(shenshaNames)) expect(await ask("shenSha", name), name).toContain("查法：");
});

const pillars = SixtyCycle.names.map((name) => SixtyCycle.fromName(name));
const pillarWith = (sign: string) => pillars.find((pillar) => pillar.getName().includes(sign)) as SixtyCycle;
const inOrder = (signs: Iterable<string>) => [...signs].sort().join("");

test("the texts say how charts find the shensha", async () => {
  const [stems, branches] = [HeavenStem.names.join(""), EarthBranch.names.join("")];
  const pointers = new RegExp(`([${stems}]+|[${branches}]+)见([${branches}]+)`, "g");
  const days = new RegExp(`[${stems}][${branches}]`, "g");
  let compared = 0;
  for (const name of Object.values(shenshaNames)) {
    const rule = /查法：(.*?)。/.exec((await ask("shenSha", name)) ?? "")?.[1] ?? "";
    // 甲戊庚见丑未: where a stem or branch of the year and the day points at.
    const pairs = [...rule.matchAll(pointers)].flatMap(([, from = "", to = ""]) => [...from].map((sign) => [sign, to]));
    for (const [sign = "", told = ""] of pairs.length < 10 ? [] : pairs) {
      const found = EarthBranch.names.filter((branch) => {
        const [day, hour] = [pillarWith(sign), pillarWith(branch)];
        return shenshaOf(hour, [day, day, day, hour], undefined, 3).includes(name);
      });
      expect(`${name} ${sign} ${inOrder(found)}`).toBe(`${name} ${sign} ${inOrder(told)}`);
      compared++;
    }
    if (!rule.includes("只看日柱")) continue;
    const found = pillars
      .filter((day) => shenshaOf(day, [day, day, day, day], undefined, 2).includes(name))
      .map(String);
    expect(`${name} ${found.sort()}`).toBe(`${name} ${rule.match(days)?.sort()}`);
    compared++;
  }
  expect(compared).toBeGreaterThan(250);
});

test("readers of traditional Chinese ask and read in their script", async () => {
  const reader = as("", { "Accept-Language": "zh-hant" });
  const text = await ask("zhuXing", "七殺在時干", reader);
  expect(text).toMatch(/七殺.*在時干/s);
  expect(await ask("zhuXing", "七杀在时干", reader)).toBe(text);
});

test("what has no text is answered without data", async () => {
  expect(await ask("shenSha", "constructor")).toBeNull();
  expect(await ask("liuyao", "{")).toBeNull();
  expect(await ask("ziweiguji", "天机,兄弟宫")).toBeNull();
  expect(await visitor("/explain/get", { type: "qimen", data: { palace: 1 }, hasStyle: 0 })).toMatchObject({
    success: true,
    data: null,
  });
});
