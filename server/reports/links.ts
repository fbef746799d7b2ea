import { newSecret } from "../account/sessions.ts";
import { StoredRecord } from "../records/StoredRecord.ts";
import type { Services } from "../Services.ts";
import { sql } from "../store/sql.ts";

type Asking = Pick<Services, "store">;

/** The word that opens the reports on a record. It keeps it, so that every link stays good. */
export async function wordOf({ store }: Asking, record: number): Promise<string> {
  const known = sql`select word from report where record = ${record}`;
  const [first] = await store.rows<{ word: string }>(known);
  if (first) return first.word;
  await store.write(
    sql`insert into report (word, record) values (${`r-${newSecret()}`}, ${record}) on conflict do nothing`,
  );
  const [kept] = await store.rows<{ word: string }>(known);
  if (!kept) throw new Error("The database did not keep the word of a report.");
  return kept.word;
}

/** The record behind a word, and whose it is. */
export async function recordOf({ store }: Asking, word: string) {
  const [row] = await store.rows<{ member: number; body: string }>(
    sql`select member, body from record join report on report.record = record.id where word = ${word}`,
  );
  return row && { member: row.member, record: StoredRecord.parse(JSON.parse(row.body)) };
}
