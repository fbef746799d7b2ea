import { expect, test } from "vitest";
import { ziweiSettings } from "#contract/settings/ziweiSettings.ts";
import { settingCards, type ZiweiSettingsSection } from "./settingCards.ts";
import { ZiweiSettingsDefaults } from "./ZiweiSettingsDefaults.ts";

test("every setting of Ziwei stands on one tab, which puts it back", () => {
  const sections = Object.keys(settingCards) as ZiweiSettingsSection[];
  const defaults = sections.map((section) => Object.keys(ZiweiSettingsDefaults.bySection(section)));
  expect(defaults.map(({ length }) => length)).toEqual([4, 28, 7, 15, 13]);
  expect(defaults.flat().sort()).toEqual(Object.keys(ziweiSettings).sort());
});
