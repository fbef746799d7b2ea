import { stageAt } from "#engines/bazi/index.ts";
import type { DiscoverArchivePillars } from "#engines/days/index.ts";
import { chartOf, type StoredRecord } from "../records/StoredRecord.ts";
import type { Member } from "../Services.ts";
import { settingsOf } from "../settings.ts";

/** The pillars of a birth that the days of the almanac are compared with. */
export async function comparedPillars(asking: Member, record: StoredRecord): Promise<DiscoverArchivePillars> {
  const chart = chartOf(record, await settingsOf(asking));
  const [year, month, day] = chart.pillars.map(String);
  const stage = stageAt(asking.now(), chart);
  return { yearPillar: `${year}`, monthPillar: `${month}`, dayPillar: `${day}`, stage };
}
