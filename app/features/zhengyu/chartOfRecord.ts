import { platform } from "#app/platform/platform.ts";
import { birthOf } from "#contract/birthOf.ts";
import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import type { ZhengyuArchive } from "#contract/ZhengyuArchive.ts";
import { type ZhengyuChart, type ZhengyuRules, zhengyuChart } from "#engines/zhengyu/index.ts";

export const rulesOf = ({ pz, xianshi, zwMingGong }: SettingConfig): ZhengyuRules => {
  const { 升顶, 福点, 区分夜福点 } = xianshi;
  return { ...pz, zwMingGong, 升顶, 福点, 区分夜福点 };
};

/** The chart of a record, or of the same birth some hours later. Nothing when there was no such time. */
export function chartOfRecord(
  record: ZhengyuArchive,
  { rules, trueSolarTime, offsetHour }: { rules: ZhengyuRules; trueSolarTime: boolean; offsetHour: number },
): ZhengyuChart | undefined {
  try {
    const birth = { ...birthOf(record, trueSolarTime), latitude: record.lat };
    return zhengyuChart(birth, record.gender, rules, offsetHour);
  } catch (error) {
    platform.log(`政余排盘失败: ${error}`);
    return undefined;
  }
}
