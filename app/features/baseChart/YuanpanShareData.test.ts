import { expect, test } from "vitest";
import { YuanpanData, ZhuData } from "#contract/baseChart.ts";
import { type SettingChanges, SettingConfig } from "#contract/settings/SettingConfig.ts";
import { YuanpanShareData } from "./YuanpanShareData.ts";

const empty = {
  yuanpanData: YuanpanData.parse({}),
  zhuList: [],
  shenShas: [],
  ganRelations: [],
  zhiRelations: [],
  wuxingCirculationRelations: [],
  config: SettingConfig.initial,
  cangGanGuding: true,
  hidePrivacy: false,
  shenShaExpanded: false,
};
const choosing = (choices: SettingChanges) => ({ ...SettingConfig.initial, ...choices });
const heightOf = (changes: Partial<YuanpanShareData["content"]>) =>
  new YuanpanShareData({ ...empty, ...changes }).estimatedDesignHeight;

test("the height of a shared picture follows what it shows", () => {
  expect(heightOf({})).toBe(846);
  expect(heightOf({ config: choosing({ showShenSha: 0 }) })).toBe(846 - 44);
  expect(heightOf({ shenShas: [["a"], ["a", "b", "c"]], shenShaExpanded: true })).toBe(846 + 36);
  const gongWei = [["a"], ["a", "b", "c"], ["a", "b"]];
  const rest = { tianGanSuoZhu: ["a"], diZhiSuoZhu: ["a"], renJi: ["a"] };
  const zhuList = gongWei.map((lines) => ZhuData.parse({ gongWei: lines, ...rest, diZhiLiuQin: "" }));
  // Three lines in place of one, and the relatives of the branches begin with what they are themselves.
  expect(heightOf({ zhuList })).toBe(846 + 40 + 20);
});

test("what is higher than a screen becomes a long picture", () => {
  const hidden = choosing({
    showXingYun: 0,
    showZiZuo: 0,
    showKongWang: 0,
    showNaYin: 0,
    showNianLing: 0,
    showRenJi: 0,
    showGongWei: 0,
  });
  expect(new YuanpanShareData({ ...empty, config: hidden }).useLongImage).toBe(false);
  expect(new YuanpanShareData(empty).useLongImage).toBe(true);
});
