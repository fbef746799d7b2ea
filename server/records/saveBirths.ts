import type { ArchiveSave } from "#contract/archive.ts";
import type { ConfigMap } from "#contract/settings/storedObject.ts";
import type { Refusal } from "../answer.ts";
import type { Member } from "../Services.ts";
import { settingsOf } from "../settings.ts";
import { groupNames } from "./groups.ts";
import { findRecord, keepRecords, type NewRecord, noRecord } from "./recordStore.ts";
import { edited, storedRecord } from "./StoredRecord.ts";

/** The ids of what was kept, or which birth was refused and why. */
type Saved = { readonly ids: readonly string[] } | { readonly refused: ArchiveSave; readonly reason: Refusal };

const because = (msg: string): Refusal => ({ msg, code: 400 });

/** The one way for births that somebody filled in, wherever they come from. All of them are kept, or none. */
export async function saveBirths(member: Member, births: readonly ArchiveSave[], choices?: ConfigMap): Promise<Saved> {
  const config = await settingsOf(member);
  const groups = await groupNames(member);
  const records: NewRecord[] = [];
  for (const birth of births) {
    const { id, key, tagId: tag, birthTime } = birth;
    const old = id ? await findRecord(member, id) : undefined;
    if (id && !old) return { refused: birth, reason: noRecord };
    if (!groups.has(tag)) return { refused: birth, reason: because("分组不存在，请重新选择") };
    const record = storedRecord(birth, old?.record.summerTime ?? config.summerTime);
    if (!record) return { refused: birth, reason: because(birthTime ? "出生时间有误，请重新选择" : "请选择出生时间") };
    records.push({ id: old?.id, key, tag, record: old ? edited(old.record, record, config) : record });
  }
  const ids = await keepRecords(member, records, choices);
  return ids ? { ids: ids.map(String) } : { refused: births[0] as ArchiveSave, reason: noRecord };
}
