import { beforeEach, expect, test } from "vitest";
import { traditionalTable } from "../../../tools/texts.ts";
import { AppLocale } from "./AppLocale.ts";
import { AppTranslations } from "./AppTranslations.ts";
import { t } from "./t.ts";

const simplified = { language: "zh", region: "CN" };
const traditional = { language: "zh", region: "TW" };

beforeEach(() => AppTranslations.setLocale(simplified));

test.each([
  ["今日日历", "今日曆法"],
  ["请先登录并设置本人档案", "請先登入並設定本人檔案"],
  ["刷新挂件", "重新整理掛件"],
  ["加载失败，点击重试", "載入失敗，點擊重試"],
  ["切换档案会放弃未保存的修改，是否继续？", "切換檔案會放棄未儲存的修改，是否繼續？"],
  ["当前版本暂未提供此工具", "目前版本暫未提供此工具"],
  ["档案不可访问，请在应用中确认", "檔案無法存取，請在應用中確認"],
  ["登录状态已变化，请重新操作", "登入狀態已變更，請重新操作"],
  ["退出登录失败", "登出失敗"],
  ["确认解绑微信吗？", "確認解除綁定微信嗎？"],
  ["请求失败: @error", "請求失敗：@error"],
  ["祀灶", "祀竈"],
  ["针灸", "鍼灸"],
  ["瑜伽", "瑜伽"],
  ["诸事不宜", "諸事不宜"],
  ["劫杀", "劫殺"],
  ["六冲", "六沖"],
  ["天克地冲", "天剋地沖"],
  ["马克思诞辰纪念日", "馬克思誕辰紀念日"],
  ["癸丑", "癸丑"],
  ["藏干", "藏干"],
  ["台辅", "台輔"],
  ["三台", "三台"],
])("%s reads %s in traditional Chinese", (text, expected) => {
  expect(traditionalTable([text])[text] ?? text).toBe(expected);
});

test("a text is looked up in the chosen script, and values take their places", async () => {
  expect(t("开光")).toBe("开光");
  expect(t("起卦倒计时", { seconds: 5 })).toBe("起卦 5s");
  await AppTranslations.setLocale(traditional);
  expect(t("开光")).toBe("開光");
  expect(t("最多三个时间")).toBe("最多添加三個時間");
  expect(t("@mon与@month", { mon: "@month", month: 3 })).toBe("@month与3");
  expect(t("constructor")).toBe("constructor");
});

test("a shown traditional text leads back to its text, never to the id of a message", async () => {
  await AppTranslations.setLocale(traditional);
  expect(["開光", "开光", "交友", "選擇時間", "無此字"].map((text) => AppTranslations.toSimplifiedKey(text))).toEqual([
    "开光",
    "开光",
    "交友",
    expect.not.stringContaining("五运"),
    "無此字",
  ]);
  expect(AppTranslations.translateProjectText("开光", { language: "ja" })).toBe("開光");
  expect(AppTranslations.translateProjectText("开光", simplified)).toBe("开光");
});

test("the last chosen language holds, however long the texts of another take", async () => {
  await Promise.all([AppTranslations.setLocale(traditional), AppTranslations.setLocale(simplified)]);
  expect(t("开光")).toBe("开光");
});

test.each([
  ["en", undefined, undefined, 2],
  ["zh", undefined, undefined, 1],
  [" ZH ", undefined, "us", 1],
  ["zh", "Hant", "CN", 2],
  ["zh", "Hans", "HK", 1],
  ["zh", undefined, "MY", 1],
  ["zh", "Latn", "MO", 2],
])("locale %s %s %s is language %i", (language, script, region, expected) => {
  expect(AppLocale.languageFromLocale({ language, script, region })).toBe(expected);
});
