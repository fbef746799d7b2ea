import type { Page } from "#contract/paging.ts";
import { TaiyiRecord, type TaiyiStartRequest, type TaiyiTextRequest } from "#contract/taiyi.ts";
import { z } from "#contract/zod.ts";
import { momentFields, storedMoment } from "../records/moments.ts";
import { StoredRecord } from "../records/StoredRecord.ts";
import type { Member } from "../Services.ts";
import { only, sql } from "../store/sql.ts";

/** A moment, kept like a birth, and how it is charted. */
const StoredTaiyi = StoredRecord.and(z.object({ panStyle: z.int(), algorithm: z.int(), ziShiWeiMing: z.int() }));

interface Row {
  id: number;
  body: string;
  shiXiang: string;
  note: string;
}

function recordOf({ body, ...row }: Row): TaiyiRecord {
  const stored = StoredTaiyi.parse(JSON.parse(body));
  const { birthTime: time, ...place } = momentFields(stored);
  return TaiyiRecord.parse({ ...stored, ...place, ...row, time });
}

/** Keeps a moment once for each key, and yields its id; nothing when there was no such time. */
export async function addTaiyi({ store, member }: Member, { key, ...start }: TaiyiStartRequest) {
  const moment = storedMoment(start);
  if (!moment) return undefined;
  const { panStyle, algorithm, gender, ziShiWeiMing } = start;
  const body = JSON.stringify({ ...moment, panStyle, algorithm, gender, ziShiWeiMing });
  const [added] = await store.rows<{ id: number }>(
    sql`insert into taiyi (member, key, body) values (${member}, ${key ?? null}, ${body})
        on conflict (member, key) do update set key = key returning id`,
  );
  if (!added) throw new Error("The database did not keep a new Taiyi record.");
  return String(added.id);
}

export async function findTaiyi({ store, member }: Member, id: string): Promise<TaiyiRecord | undefined> {
  const [row] = await store.rows<Row>(
    sql`select id, body, shiXiang, note from taiyi where id = ${id} and member = ${member}`,
  );
  return row && recordOf(row);
}

/** A page of the member's records, newest first. */
export async function listTaiyi({ store, member }: Member, page: Page): Promise<TaiyiRecord[]> {
  const rows = await store.rows<Row>(
    sql`select id, body, shiXiang, note from taiyi where member = ${member} order by id desc ${only(page)}`,
  );
  return rows.map(recordOf);
}

/** False when there is no such record; so also the next one. */
export const keepTexts = async ({ store, member }: Member, id: string, { shiXiang, note }: TaiyiTextRequest) =>
  (await store.write(
    sql`update taiyi set shiXiang = coalesce(${shiXiang ?? null}, shiXiang), note = coalesce(${note ?? null}, note)
        where id = ${id} and member = ${member}`,
  )) === 1;

export const removeTaiyi = async ({ store, member }: Member, id: string) =>
  (await store.write(sql`delete from taiyi where id = ${id} and member = ${member}`)) === 1;
