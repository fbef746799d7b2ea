import { expect, test } from "vitest";
import { Solar } from "#engines/lunar_calendar/index.ts";
import {
  ADJECTIVE_STARS,
  BOSHI_12,
  bySolar,
  CHANGSHENG_12,
  type FunctionalAstrolabe,
  JIANGQIAN_12,
  MAJOR_STARS,
  MINOR_STARS,
  PALACE_TITLES,
  SUIQIAN_12,
} from "#engines/zuvra/index.ts";
import { testConfig } from "#engines/zuvra/testConfig.ts";
import { testServer } from "../testServer.ts";

const { visitor } = await testServer();
const ask = async (type: string, data: string) =>
  (await visitor<string | null>(`/explain/get?${new URLSearchParams({ type, data })}`)).data ?? "";

const placed = [...MINOR_STARS, ...ADJECTIVE_STARS.filter((star) => !"截路空亡".includes(star)), "副截", "副旬"];

test.each([
  ["xingyao", [...MAJOR_STARS, ...placed], 70],
  ["ziweigongming", PALACE_TITLES, 12],
  ["ziweigongming", PALACE_TITLES.map((title) => `流年${title}`), 12],
  ["boshi", BOSHI_12, 12],
  ["jiangxing", JIANGQIAN_12, 12],
  ["suiqian", SUIQIAN_12, 12],
  ["changsheng", CHANGSHENG_12, 12],
  ["ziweidizhi", [..."子丑寅卯辰巳午未申酉戌亥"], 12],
])("every %s that a chart can show has a text", async (type, names, count) => {
  expect(names).toHaveLength(count);
  for (const name of names) {
    const { length } = (await ask(type, name)).replaceAll(/<\/?p>/g, "");
    expect(length, name).toBeGreaterThanOrEqual(60);
    expect(length, name).toBeLessThanOrEqual(200);
  }
});

test.each([
  ["xingyao", "紫微", /庙于丑午未.*乙年化科，壬年化权/],
  ["ziweigongming", "大限兄弟宫", /对宫是交友宫.*大限/s],
  ["suiqian", "岁破", /第七位/],
  ["ziweidizhi", "午", /午属阳火.*命主是破军/],
  ["ziweiguji", "紫微,命宫", /《紫微斗数全书》.*古人之言，仅供参考/s],
  ["ziweiguji", "天机,兄弟宫", /^$/],
  ["xingyao", "constructor", /^$/],
])("%s of %s", async (type, data, text) => expect(await ask(type, data)).toMatch(text));

/** What a text can name as the reason for a star's place. */
const reasons: readonly (readonly [RegExp, (chart: FunctionalAstrolabe) => unknown])[] = [
  [/年干/, ({ year }) => year.heavenlyStem],
  [/年支/, ({ year }) => year.earthlyBranch],
  [/生月/, ({ month }) => month],
  [/生日/, ({ lunarDate }) => lunarDate.day],
  [/生时/, ({ timeIndex }) => timeIndex],
  [/命宫/, ({ soulIndex }) => soulIndex],
  [/身宫/, ({ bodyIndex }) => bodyIndex],
];

test("the texts say what the stars are placed by", async () => {
  const charts = Array.from({ length: 2000 }, (_, place) =>
    bySolar(
      { solarDate: Solar.fromJulianDay(2424000 + 25 * place), timeIndex: (place * 7) % 12, gender: "男" },
      testConfig,
    ),
  );
  for (const star of placed) {
    const placing = /^<p>(.*?)。/.exec(await ask("xingyao", star))?.[1] ?? "";
    const named = reasons.filter(([reason]) => reason.test(placing));
    const palaces = new Map<string, number>();
    for (const chart of charts) {
      const key = named.map(([, reasonIn]) => reasonIn(chart)).join();
      const index = chart.palaces.findIndex(({ minorStars, adjectiveStars }) =>
        [...minorStars, ...adjectiveStars].some(({ displayTitle }) => displayTitle === star),
      );
      expect(index, `${star}：${placing}`).toBe(palaces.get(key) ?? index);
      palaces.set(key, index);
    }
    expect(palaces.size, star).toBeGreaterThan(1);
  }
});
