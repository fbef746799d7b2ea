import { platform } from "#app/platform/platform.ts";
import { birthOf, knownPart } from "#contract/birthOf.ts";
import type { ZiweiArchive } from "#contract/ZiweiArchive.ts";
import type { ZiweiConfig } from "#contract/ziweiConfig.ts";
import { type AstroType, buildFromArchive, type ZiweiChartVM } from "#engines/zuvra/index.ts";

/** The chart of a record, or of the same birth some hours later. Nothing when there was no such time. */
export function chartOfRecord(
  record: ZiweiArchive,
  config: ZiweiConfig,
  options: { astroType?: AstroType; offsetHour?: number } = {},
): ZiweiChartVM | undefined {
  try {
    const { name, gender } = record;
    const chart = buildFromArchive({ ...birthOf(record, config.trueSolarTime), name, gender }, config, options);
    return {
      ...chart,
      clockTimeText: knownPart(record, chart.clockTimeText),
      lunarTimeText: knownPart(record, chart.lunarTimeText),
    };
  } catch (error) {
    platform.log(`紫微排盘失败: ${error}`);
    return undefined;
  }
}
