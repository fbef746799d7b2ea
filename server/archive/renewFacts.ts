import { createHash } from "node:crypto";
import { setImmediate } from "node:timers/promises";
import { ArchiveParams, ArchiveSave } from "#contract/archive.ts";
import type { NoteFormData } from "#contract/notes.ts";
import { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { atFirstUse } from "#engines/atFirstUse.ts";
import { StoredRecord, storedRecord } from "../records/StoredRecord.ts";
import type { Member } from "../Services.ts";
import { settingsOf } from "../settings.ts";
import type { Store } from "../store/Store.ts";
import { sql } from "../store/sql.ts";
import { type ChartRules, factsOf, RULES } from "./factsOf.ts";

/** So many are computed before others have their turn. */
const BATCH = 50;

interface Row {
  record: number;
  rules: string;
  body: string;
  notes: string | null;
}

const atWork = new WeakMap<Store, Map<number, Promise<void>>>();

/** Computes what is not known of a member's births, or was computed by other rules. Who asks meanwhile waits for it. */
export async function renewFacts(member: Member) {
  const running = atWork.get(member.store) ?? new Map<number, Promise<void>>();
  atWork.set(member.store, running);
  await running.get(member.member);
  const renewing = renew(member).finally(() => running.delete(member.member));
  running.set(member.member, renewing);
  await renewing;
}

async function renew({ store, member, ...services }: Member) {
  const config = await settingsOf({ store, member, ...services });
  const rules = digest([engineDigest(), RULES.map((key) => config[key])]);
  for (;;) {
    const rows = await store.rows<Row>(
      sql`select fact.record, rules, record.body, note.body as notes
          from fact join record on record.id = fact.record left join note on note.record = fact.record
          where fact.record in (
            select record from fact where member = ${member} and rules < ${rules} union all
            select record from fact where member = ${member} and rules > ${rules} limit ${BATCH})`,
    );
    if (rows.length === 0) return;
    await store.writeAll(rows.map((row) => renewal(row, config, rules)));
    await setImmediate();
  }
}

/** A birth that was changed meanwhile has other rules already, and keeps them. */
function renewal({ record, rules: old, body, notes }: Row, config: ChartRules, rules: string) {
  const facts = factsOf(StoredRecord.parse(JSON.parse(body)), config);
  const { occupa = "", educa = "", wealth = "", marriage = "" }: NoteFormData = JSON.parse(notes ?? "{}");
  const columns = Object.entries({ ...facts, occupa, educa, wealth, marriage, rules });
  return {
    sql: `update fact set ${columns.map(([name]) => `${name} = ?`).join()} where record = ? and rules = ?`,
    args: [...columns.map(([, value]) => value), record, old],
  };
}

const digest = (value: unknown) =>
  createHash("sha256")
    .update(JSON.stringify(value, (_, each) => (typeof each === "bigint" ? String(each) : each)))
    .digest("base64url");

/** Changes with everything in this program that changes one of a hundred births. */
const engineDigest = atFirstUse(() =>
  digest(Array.from({ length: 100 }, (_, i) => factsOf(sampleBirth(i), SettingConfig.initial))),
);

function sampleBirth(i: number): StoredRecord {
  const blank = ArchiveSave.parse(ArchiveParams.blank);
  const birthTime = `${1900 + i}-${1 + (i % 12)}-${1 + (i % 28)} ${(7 * i) % 24}:${(11 * i) % 60}`;
  const name = String.fromCharCode(0x4e00 + 200 * i, 0x9000 - 100 * i);
  const sample = storedRecord({ ...blank, name, gender: i % 2, birthTime }, 1);
  if (!sample) throw new Error(`The engine does not know the time ${birthTime}.`);
  return sample;
}
