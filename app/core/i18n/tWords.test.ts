import { afterEach, expect, test } from "vitest";
import { AppTranslations } from "./AppTranslations.ts";
import { tWords } from "./tWords.ts";

afterEach(() => AppTranslations.setLocale({ language: "zh", region: "CN" }));

test("composed texts are translated term by term", async () => {
  const texts = [
    "甲庚冲",
    "巳午未三会",
    "三会火",
    "半会火",
    "阳女",
    "甲辰坐偏财",
    "甲辰年腊月初一 午时",
    "2020年闰四月初一 08:05",
    "772年正月二十 时辰不详",
    "1-16岁",
    "",
  ];
  expect(texts.map(tWords)).toEqual(texts);
  await AppTranslations.setLocale({ language: "zh", region: "TW" });
  expect(texts.map(tWords)).toEqual([
    "甲庚沖",
    "巳午未三會",
    "三會火",
    "半會火",
    "陽女",
    "甲辰坐偏財",
    "甲辰年臘月初一 午時",
    "2020年閏四月初一 08:05",
    "772年正月二十 時辰不詳",
    "1-16歲",
    "",
  ]);
});
