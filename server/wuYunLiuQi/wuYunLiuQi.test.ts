import { afterAll, expect, test } from "vitest";
import type { WuyunliuqiCopyModel } from "#contract/wuYunLiuQi.ts";
import { minuteOf } from "#engines/bazi/index.ts";
import { wuYunLiuQi } from "#engines/wuYunLiuQi/index.ts";
import { testServer } from "../testServer.ts";

const server = await testServer();
afterAll(() => server.close());

const june = {
  ...{ daYun: "水运太过", siTian: "少阴君火", zaiQuan: "阳明燥金" },
  ...{ zhuYun: "土", keYun: "火", zhuQi: "少阳相火", keQi: "少阴君火" },
};
const ask = async (facts: object, asker = server.visitor) =>
  (await asker<WuyunliuqiCopyModel>("/tool/wuyunliuqi/copy", facts)).data;

test("a visitor reads of a moment, with the book's own words and where they stand", async () => {
  const { daYunText, wuYun, liuQi } = await ask(june);
  expect(daYunText.split("\n").slice(0, 2)).toEqual([
    "水气偏盛的一年。古人看作寒冷多，雨雪多。",
    "丙辛之岁，水运统之。（《素问》天元纪大论）",
  ]);
  expect(wuYun).toMatchObject({ relation: "相顺", term: "客生主", keyword: "气候调和" });
  expect(liuQi).toMatchObject({ relation: "君临", term: "君位臣", keyword: "极度顺畅" });
  expect(liuQi.text).toMatch(/^主气是相火，客气是君火。.*大火行，庶类蕃鲜.*\n古人之言，不作医疗建议。$/s);
});

test("every step of sixty years has its texts, and none speaks of illnesses", async () => {
  for (let year = 1984; year < 2044; year++) {
    const { yun, qi, ...facts } = wuYunLiuQi(minuteOf({ year, month: 7, day: 1, hour: 0, minute: 0, second: 0 }));
    for (const [i, { host, guest }] of qi.entries()) {
      const movement = yun[i % 5];
      const steps = { zhuYun: movement?.host, keYun: movement?.guest, zhuQi: host, keQi: guest };
      const { wuYun, liuQi, ...texts } = await ask({ ...facts, ...steps });
      for (const text of [...Object.values(texts), wuYun.text, liuQi.text]) expect(text).toMatch(/^[^（]+。\n.+《/s);
      expect(JSON.stringify([texts, wuYun, liuQi])).not.toMatch(/民病|其病/);
    }
  }
});

test("traditional characters, and what is no such year", async () => {
  const { wuYun, liuQi } = await ask(june, server.as("", { "Accept-Language": "zh-hant" }));
  expect([wuYun.relation, wuYun.keyword, liuQi.term]).toEqual(["相順", "氣候調和", "君位臣"]);
  expect(await ask({ ...june, keQi: "甲" })).toBeNull();
});
