import { bench } from "vitest";
import { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { StoredRecord } from "../records/StoredRecord.ts";
import { compositeOf } from "./compositeOf.ts";

// Run it with `npx vitest bench --run --project node server/comparison`.

const births = Array.from({ length: 600 }, (_, i) => {
  const time = { year: 1930 + (i % 90), month: 1 + (i % 12), day: 1 + (i % 28), hour: i % 24, minute: 30 };
  return { archiveId: String(i), name: "李白", gender: i % 2, record: StoredRecord.parse(time) };
});
let next = 0;

bench("a composite of six people", () => {
  compositeOf(births.slice(next, next + 6), SettingConfig.initial);
  next = (next + 6) % births.length;
});
