import { expect, test } from "vitest";
import { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { readBirthTime } from "#engines/bazi/index.ts";
import { calculate, explainRequest, type QiMenPalace } from "#engines/qimen/index.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
const anna = await server.member("13800000001");

const clock = readBirthTime("2024-02-04 16:35", false);
const birth = { clock, zone: "Asia/Shanghai", summerTime: false, trueSolarTime: false };
const chart = calculate(birth, { qijuType: 1, paipanMethod: 2 }, SettingConfig.initial);
const askAbout = (number: number, ask = anna) => {
  const { inChart } = explainRequest(chart.palaces[number - 1] as QiMenPalace, chart, 3);
  return ask<string>("/explain/get", { type: "qimen", data: inChart, hasStyle: 0 }).then(({ data }) => data);
};

test("a palace is explained by what stands in it, with the books named", async () => {
  expect(await askAbout(1)).toMatch(
    /^<p>值符、天辅星、杜门；天盘癸，地盘庚。<\/p><p>时柱旬空落此宫。<\/p><h3>太白入网<\/h3><p>癸加庚.*（《奇门.*仅供参考<\/p>$/s,
  );
  expect(await askAbout(3)).toMatch(/五神互合.*天禽星/s);
  expect(await askAbout(5)).toContain("所寄的宫");
  const reader = server.as("", { "Accept-Language": "zh-hant" });
  expect(await askAbout(1, reader)).toMatch(/天輔星.*太白入網.*僅供參考/s);
});

interface Explanation {
  sections: { title: string; content: string }[];
}
const explain = async (dayStem: string, hourPillar: string, juShu: string) => {
  const query = new URLSearchParams({ dayStem, hourPillar, juShu });
  const { data } = await anna<Explanation>(`/member/qimen/1080-explanation?${query}`);
  return data.sections;
};

test("each of the 1080 ju has eleven sections, whose titles fit their strip", async () => {
  const sections = await explain("戊", "庚申", "阳遁八局");
  expect(sections.map(({ title }) => title).join()).toBe(
    "局象,坎一宫,坤二宫,震三宫,巽四宫,乾六宫,兑七宫,艮八宫,离九宫,吉格,凶格",
  );
  expect(sections.filter(({ content }) => !content)).toEqual([]);
  expect(sections[0]?.content).toContain("中五宫寄坤二宫");
  expect(sections.at(-1)?.content).toContain("飞宫格");
});

test("what holds for the whole chart is said once", async () => {
  const text = (await explain("甲", "甲子", "阳遁一局")).map(({ content }) => content).join("\n");
  expect(text.match(/【伏吟】\n九星/g)).toHaveLength(1);
  const noon = (await explain("甲", "庚午", "阳遁一局")).map(({ content }) => content).join("\n");
  expect(noon.match(/【五不遇时】/g)).toHaveLength(1);
});

test("doors at home, opposite and with one of the three wonders are named in plain words", async () => {
  const textOf = async (title: string, hourPillar: string) =>
    (await explain("甲", hourPillar, "阳遁一局")).find((section) => section.title === title)?.content;
  expect(await textOf("局象", "癸未")).toContain("【八门伏吟】\n八门都在本宫");
  expect(await textOf("吉格", "癸未")).toBe("【三奇得门】\n坎一宫：休门遇丁奇。");
  const hours = ["戊辰", "己巳", "庚午", "辛未", "壬申", "癸酉"];
  const opposite = await Promise.all(hours.map((hour) => textOf("局象", hour)));
  expect(opposite.filter((text) => text?.includes("【八门反吟】"))).toHaveLength(1);
});

test("one star across is no 反吟 on the flying plate", async () => {
  const ask = async (paipanMethod: 1 | 2, hour: string) => {
    const flying = calculate(
      { ...birth, clock: readBirthTime(hour, false) },
      { qijuType: 1, paipanMethod },
      SettingConfig.initial,
    );
    const texts = flying.palaces.map((palace) =>
      anna<string>("/explain/get", { type: "qimen", data: explainRequest(palace, flying, 3).inChart, hasStyle: 0 }),
    );
    return (await Promise.all(texts)).filter(({ data }) => data.includes("<h3>反吟</h3>")).length;
  };
  const day = Array.from({ length: 12 }, (_, hour) => `2024-02-04 ${String(2 * hour).padStart(2, "0")}:30`);
  expect(await Promise.all(day.map((hour) => ask(1, hour)))).toEqual(day.map(() => 0));
  expect(new Set(await Promise.all(day.map((hour) => ask(2, hour))))).toEqual(new Set([0, 8]));
});

test("the rules of interpretation are kept by their ids, in the order of their choice", async () => {
  const { data } = await anna<{ id: number; firstLevel: string; content: string }[]>("/member/qimen/duanfa/catalog");
  expect(data).toHaveLength(46);
  expect(data.filter(({ content }) => content.length < 60 || content.length > 150)).toEqual([]);
  const { data: id } = await anna<string>("/member/archive/save", { birthTime: "1990-01-30 12:00" });
  expect((await anna(`/member/qimen/duanfa/${id}`, { itemIds: [9, 2, 9, 999] }, "PUT")).data).toEqual([9, 2]);
  expect((await anna(`/member/archive/${id}`)).data).toMatchObject({ qimenDuanFa: [9, 2] });
});
