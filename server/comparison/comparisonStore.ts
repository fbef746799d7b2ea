import type { ComparisonKind, ComparisonRecord, HepanUpdate } from "#contract/comparison.ts";
import type { Page } from "#contract/paging.ts";
import type { z } from "#contract/zod.ts";
import { clockAt } from "../clockAt.ts";
import { StoredRecord } from "../records/StoredRecord.ts";
import type { Member } from "../Services.ts";
import { only, type Statement, sql } from "../store/sql.ts";

/** Somebody who is compared, as the record is now. Of a deleted birth only name and gender are left. */
export interface Compared {
  readonly archiveId: string | undefined;
  readonly name: string;
  readonly gender: number;
  readonly record: StoredRecord | undefined;
}

interface Row {
  id: number;
  question: string;
  started: number;
  generalComment: string;
  commentDetail: string;
  archiveId: number | null;
  name: string | null;
  gender: number | null;
  body: string | null;
}

/** Keeps what is started, once for each question and order of people. Nothing when one of the births is not the member's. */
export async function startComparison(
  { store, member, now }: Member,
  kind: ComparisonKind,
  ids: readonly number[],
  question = "",
): Promise<string | undefined> {
  const people = JSON.stringify(ids);
  const [[kept] = []] = await store.rowsOfAll<{ id: number }>([
    sql`insert into comparison (member, kind, question, people, started)
        select ${member}, ${kind}, ${question}, ${people}, ${now()}
        where ${ids.length} = (select count(*) from record
          where member = ${member} and id in (select value from json_each(${people})))
        on conflict do update set started = excluded.started returning id`,
    sql`insert or ignore into compared (comparison, place, record)
        select comparison.id, key, value from comparison, json_each(people)
        where member = ${member} and kind = ${kind} and question = ${question} and people = ${people}`,
  ]);
  return kept && String(kept.id);
}

/** A page of the member's comparisons, the last started first. */
export async function listComparisons(
  { store, member, ahead }: Member,
  kind: ComparisonKind,
  page: Page,
): Promise<ComparisonRecord[]> {
  const rows = await store.rows<Row>(
    peopleIn(sql`select id from comparison where member = ${member} and kind = ${kind}
                 order by started desc, id desc ${only(page)}`),
  );
  const found = new Map<number, Row[]>();
  for (const row of rows) found.set(row.id, [...(found.get(row.id) ?? []), row]);
  return Array.from(found.values(), (each) => recordOf(each, ahead));
}

/** One comparison of the member, with its notes and its people as they are now. */
export async function findComparison({ store, member, ahead }: Member, kind: ComparisonKind, id: string) {
  const rows = await store.rows<Row>(
    peopleIn(sql`select id from comparison where id = ${id} and member = ${member} and kind = ${kind}`),
  );
  const [first] = rows;
  if (!first) return undefined;
  const { generalComment, commentDetail } = first;
  return { record: recordOf(rows, ahead), notes: { generalComment, commentDetail }, people: rows.map(comparedOf) };
}

/** What is missing stays as it is. False when there is no such comparison. */
export const keepNotes = async ({ store, member }: Member, { id, ...notes }: z.infer<typeof HepanUpdate>) =>
  (await store.write(
    sql`update comparison set generalComment = coalesce(${notes.generalComment ?? null}, generalComment),
          commentDetail = coalesce(${notes.commentDetail ?? null}, commentDetail)
        where id = ${id} and member = ${member} and kind = 'hepan'`,
  )) === 1;

/** False when there is no such comparison. */
export const removeComparison = async ({ store, member }: Member, kind: ComparisonKind, id: string) =>
  (await store.write(sql`delete from comparison where id = ${id} and member = ${member} and kind = ${kind}`)) === 1;

/** A row for each of the people in these comparisons. */
const peopleIn = (ids: Statement) =>
  sql`select comparison.id, question, started, generalComment, commentDetail, record as archiveId, body,
        iif(body is null, name, json_extract(body, '$.name')) as name,
        iif(body is null, gender, json_extract(body, '$.gender')) as gender
      from comparison join compared on comparison = comparison.id left join record on record.id = record
      where comparison.id in (${ids}) order by started desc, comparison.id desc, place`;

const personOf = ({ archiveId, name, gender }: Row) => ({
  archiveId: archiveId === null ? undefined : String(archiveId),
  name: name ?? "",
  gender: gender ?? 0,
});

const comparedOf = (row: Row): Compared => ({
  ...personOf(row),
  record: row.body === null ? undefined : StoredRecord.parse(JSON.parse(row.body)),
});

function recordOf(rows: readonly Row[], ahead: number): ComparisonRecord {
  const [{ id, question, started }] = rows as readonly [Row, ...Row[]];
  return {
    id: String(id),
    questionType: question,
    createTime: clockAt("Asia/Shanghai", started + ahead),
    archiveDetailList: rows.map(personOf),
  };
}
