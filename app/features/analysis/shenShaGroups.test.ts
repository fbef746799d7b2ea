import { expect, test } from "vitest";
import { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { openLife } from "./lifeInTest.ts";
import { shenShaGroups } from "./shenShaGroups.ts";

test("shensha stand in groups, without those of hidden levels and without hidden names", async () => {
  const { tab } = openLife();
  await tab.load();
  const { walk } = tab;
  if (!walk) throw new Error("no chart");
  const { strips, selected, ...step } = walk.step;
  const withNames = (shenSha: string[]) => ({ tianGan: "甲", diZhi: "子", shenSha }) as never;
  const later = { ...step, strips, selected: { ...selected, month: withNames(["驿马"]), day: withNames(["桃花"]) } };
  const groupsWith = (config: Partial<SettingConfig>) =>
    shenShaGroups(walk.life, later, { ...SettingConfig.initial, ...config })
      .slice(1)
      .map(({ tabTitle, items }) => tabTitle + items.map(({ name, shenSha }) => name + shenSha.join()));
  expect(groupsWith({})).toEqual(["流月甲子驿马", "流日甲子桃花"]);
  expect(groupsWith({ showLiuYue: 0 })).toEqual(["流日甲子桃花"]);
  const shenshaConfig = { ...SettingConfig.initial.shenshaConfig, ym: 0 } as const;
  expect(groupsWith({ shenshaConfig })).toEqual(["流日甲子桃花"]);
});
