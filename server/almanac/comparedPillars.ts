import type { DiscoverArchivePillars } from "#engines/days/index.ts";
import { chartOf, type StoredRecord } from "../records/StoredRecord.ts";
import type { Member } from "../Services.ts";
import { settingsOf } from "../settings.ts";

/** The pillars of a birth that the days of the almanac are compared with. */
export async function comparedPillars(asking: Member, record: StoredRecord): Promise<DiscoverArchivePillars> {
  const [year, month, day] = chartOf(record, await settingsOf(asking)).pillars.map(String);
  return { yearPillar: `${year}`, monthPillar: `${month}`, dayPillar: `${day}` };
}
