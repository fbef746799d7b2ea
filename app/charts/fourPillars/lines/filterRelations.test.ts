import { expect, test } from "vitest";
import { type SettingChanges, SettingConfig } from "#contract/settings/SettingConfig.ts";
import { filterRelations } from "./filterRelations.ts";

const named = (relation: string) => ({ relation, indexList: [0, 1], heErBuHua: 0 });
const all = {
  ganRelationList: ["土", "克", "冲"].map(named),
  zhiRelationList: ["三会木", "三合水", "刑", "火土", "土火", "冲"].map(named),
};

test.each<[SettingChanges, string]>([
  [{}, "土 克 冲 | 三会木 三合水 刑 火土 土火 冲"],
  [{ ganzhiRelation: 0, relationTianganWuhe: 1 }, " | "],
  [{ relationTianganWuhe: 0, relationDizhiSanhe: 0 }, "克 冲 | 三会木 刑 火土 土火 冲"],
  [{ relationTianganChongke: 0, relationDizhiLiuhe: 0 }, "土 | 三会木 三合水 刑 土火 冲"],
  [{ relationDizhiSanhui: 0, relationDizhiSanxing: 0, relationDizhiLiuchong: 0 }, "土 克 冲 | 三合水 火土 土火"],
])("with %o these relations are left: %s", (choices, left) => {
  const { ganRelationList, zhiRelationList } = filterRelations(all, { ...SettingConfig.initial, ...choices });
  const names = [ganRelationList, zhiRelationList].map((list) => list.map(({ relation }) => relation).join(" "));
  expect(names.join(" | ")).toBe(left);
});
