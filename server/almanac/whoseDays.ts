import { clockText, stageAt } from "#engines/bazi/index.ts";
import { dateText, dayOf } from "#engines/localTime/index.ts";
import { judge } from "../bazi/judgements.ts";
import { findDefaultRecord, readRecord } from "../records/recordStore.ts";
import { chartOf } from "../records/StoredRecord.ts";
import type { Member } from "../Services.ts";
import { settingsOf } from "../settings.ts";

export type WhoseDays = NonNullable<Awaited<ReturnType<typeof whoseDays>>>;

/** Somebody whose days are read: a record, by default the member's own one. Nobody when it is gone. */
export async function whoseDays(asking: Member, id: string) {
  const found = id ? await readRecord(asking, id) : await findDefaultRecord(asking);
  if (!found) return undefined;
  const { name, gender, judgements, hourUnknown } = found.record;
  const config = await settingsOf(asking);
  const chart = chartOf(found.record, config);
  const { xiJiList } = judge(chart, config, judgements);
  const archiveId = "id" in found ? String(found.id) : id;
  const stage = stageAt(asking.now(), chart);
  const { clock, pillars } = chart;
  return { archiveId, name, gender, hourUnknown, clock, pillars, dayPillar: pillars[2].getName(), stage, xiJiList };
}

/** Whose days they are, as a page shows it. */
export const profileOf = ({ archiveId, name, gender, hourUnknown, clock, pillars: [year] }: WhoseDays) => ({
  archiveId,
  name,
  gender,
  shengXiao: year.getEarthBranch().getZodiac().getName(),
  birthday: hourUnknown ? dateText(dayOf(clock)) : clockText(clock),
});
