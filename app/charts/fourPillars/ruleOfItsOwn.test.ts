import { expect, test } from "vitest";
import { settingsInTest } from "#app/core/settings/settingsInTest.ts";
import { BirthFields, birthOf } from "#contract/birthOf.ts";
import type { SettingChanges } from "#contract/settings/SettingConfig.ts";
import { birthChart } from "#engines/bazi/index.ts";
import { ruleOfItsOwn } from "./ruleOfItsOwn.ts";

const kashgar = { year: 1992, month: 11, day: 20, hour: 23, minute: 40, lng: 76, zone: "Asia/Chongqing" };
const byPillars = { paipanType: 1, tianGan: "壬辛辛戊", diZhi: "申亥丑子" };
const midnight = { ziShiWeiMing: 0 };
const bySun = { trueSolarTime: true };

interface Case {
  birth: object;
  /** Where 八字 goes otherwise than at the beginning, and the chart otherwise than that. */
  bazi?: SettingChanges;
  chart?: { ziShiWeiMing?: number; trueSolarTime?: boolean };
  rule: string | undefined;
}

test.each<Case>([
  { birth: {}, chart: midnight, rule: "零点换日" },
  { birth: {}, bazi: { ziShiWeiMing: 0 }, rule: "23点换日" },
  { birth: { hour: 22 }, chart: midnight, rule: undefined },
  { birth: {}, chart: bySun, rule: "按真太阳时" },
  { birth: { zhenTaiYangShi: 1 }, rule: "按标准时间" },
  { birth: { zhenTaiYangShi: 1 }, chart: midnight, rule: "按标准时间" },
  { birth: { year: 1991, month: 2, day: 6 }, bazi: { xinNianQiShi: 2 }, rule: "立春换年" },
  { birth: { year: 1991, month: 2, day: 16 }, bazi: { xinNianQiShi: 2 }, rule: undefined },
  { birth: { hour: 12, hourUnknown: 1 }, chart: bySun, rule: undefined },
  { birth: byPillars, chart: { ...midnight, ...bySun }, rule: undefined },
])("$birth, 八字 by $bazi, another chart by $chart: $rule", ({ birth, bazi = {}, chart = {}, rule }) => {
  settingsInTest(bazi);
  const record = BirthFields.parse({ ...kashgar, ...birth });
  const { ziShiWeiMing = 1, trueSolarTime = false } = chart;
  const shown = birthChart(birthOf(record, trueSolarTime), { ziShiWeiMing, xinNianQiShi: 1 });
  expect(ruleOfItsOwn(record, shown, 0)).toBe(rule);
});
