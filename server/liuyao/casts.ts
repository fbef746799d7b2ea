import type { LiuyaoRecordItem, LiuyaoStartRequest } from "#contract/liuyao.ts";
import type { Page } from "#contract/paging.ts";
import { birthChart, clockText, readBirthTime } from "#engines/bazi/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import type { Member } from "../Services.ts";
import { only, sql } from "../store/sql.ts";

type Body = Omit<LiuyaoStartRequest, "key">;
export type StoredCast = Body & { id: number; note: string };
interface Row {
  id: number;
  note: string;
  body: string;
}

const castOf = ({ body, ...row }: Row): StoredCast => ({ ...JSON.parse(body), ...row });

/** A cast is charted like a birth in Beijing by the clock. Throws when there is no such time. */
export function chartOfCast({ date, calendarType }: Pick<Body, "date" | "calendarType">, ziShiWeiMing: 0 | 1) {
  const clock: WallTime = readBirthTime(date, calendarType === 1);
  const birth = { clock, zone: "Asia/Shanghai", summerTime: false, trueSolarTime: false };
  return birthChart(birth, { ziShiWeiMing, xinNianQiShi: 1 });
}

/** The id of a kept cast, also when its request came before; nothing when there is no such time. */
export async function addCast({ store, member }: Member, { key, ...cast }: LiuyaoStartRequest) {
  const moment = momentOf(cast);
  if (!moment) return undefined;
  const [added] = await store.rows<{ id: number }>(
    sql`insert into liuyao (member, key, moment, body) values (${member}, ${key ?? null}, ${moment}, ${JSON.stringify(cast)})
        on conflict (member, key) do update set key = key returning id`,
  );
  if (!added) throw new Error("The database did not keep a new cast.");
  return added.id;
}

function momentOf(cast: Body): string | undefined {
  try {
    return clockText(chartOfCast(cast, 1).clock);
  } catch {
    return undefined;
  }
}

export async function findCast({ store, member }: Member, id: string): Promise<StoredCast | undefined> {
  const [row] = await store.rows<Row>(sql`select id, note, body from liuyao where id = ${id} and member = ${member}`);
  return row && castOf(row);
}

/** A page of the member's casts, the latest moment first. */
export async function listCasts({ store, member }: Member, page: Page): Promise<LiuyaoRecordItem[]> {
  const rows = await store.rows<Row>(
    sql`select id, note, body from liuyao where member = ${member}
        order by moment desc, id desc ${only(page)}`,
  );
  return rows.map(castOf).map(({ note, ...cast }) => ({ ...cast, id: String(cast.id) }));
}

/** False when there is no such cast; so also the next one. */
export const keepNote = async ({ store, member }: Member, id: string, note: string) =>
  (await store.write(sql`update liuyao set note = ${note} where id = ${id} and member = ${member}`)) === 1;

export const removeCast = async ({ store, member }: Member, id: string) =>
  (await store.write(sql`delete from liuyao where id = ${id} and member = ${member}`)) === 1;
