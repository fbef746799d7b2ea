import { bench } from "vitest";
import { ArchiveParams, ArchiveSave } from "#contract/archive.ts";
import { ArchiveFilter } from "#contract/archiveFilters.ts";
import { Codes } from "../account/Codes.ts";
import { saveBirths } from "../records/saveBirths.ts";
import { schema } from "../schema.ts";
import { Store } from "../store/Store.ts";
import { allOf, sql } from "../store/sql.ts";
import { conditionsOf } from "./conditions.ts";
import { listBirths } from "./listBirths.ts";
import { renewFacts } from "./renewFacts.ts";

// Run it with `npx vitest bench --run --project node server/archive`.

const store = await Store.open(":memory:", schema);
await store.write(sql`insert into member (id, nickname, created) values (1, '', 0)`);
const now = () => Date.UTC(2024, 1, 10);
const member = { store, now, codes: new Codes(now, () => {}), member: 1, script: "hans" as const, ahead: 0 };

/** A thousand births, each a hundred times. */
const births = Array.from({ length: 1000 }, (_, i) =>
  ArchiveSave.parse({
    ...ArchiveParams.blank,
    name: String.fromCharCode(0x4e00 + ((i * 7919) % 20_000), 0x4e00 + i),
    birthTime: `${1950 + (i % 70)}-${1 + (i % 12)}-${1 + (i % 28)} ${i % 24}:30`,
  }),
);
await saveBirths(member, births);
await renewFacts(member);
const columns = (await store.rows<{ name: string }>(sql`select name from pragma_table_info('fact')`)).map(
  ({ name }) => name,
);
const copied = columns.map((name) => ({ record: "record + 1000 * i", sortKey: "sortKey || i" })[name] ?? name);
await store.rowsOfAll([
  sql`drop trigger birth_added`,
  sql`create temp table times as with recursive counted (i) as (select 1 union all select i + 1 from counted where i < 99) select i from counted`,
  sql`insert into record (id, member, tag, body, created) select id + 1000 * i, member, tag, body, created from record, times`,
  { sql: `insert into fact (${columns}) select ${copied} from fact, times`, args: [] },
]);

const searches = {
  "shensha and day stem": { shensha: "桃花,驿马", riGan: "戊" },
  "a character twice": { ganzhi: "午,午" },
  "a rare pattern": { geJu: "从儿格" },
};
for (const [name, filter] of Object.entries(searches)) {
  bench(`100,000 births by ${name}`, async () => {
    await renewFacts(member);
    const conditions = (await conditionsOf(member, ArchiveFilter.parse(filter))) ?? [];
    await listBirths(member, allOf(conditions), { pageNum: 1, pageSize: 100 });
  });
}
bench("100,000 births, none asked for", async () => {
  await renewFacts(member);
  await listBirths(member, sql`true`, { pageNum: 1, pageSize: 100 });
});
