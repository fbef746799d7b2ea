/**
 * Packs the gods and activities of tools/data/almanac into engines/almanac/tables.ts.
 * Run it after a change of the data: npx tsx tools/makeAlmanac.ts
 */
import { readFileSync, writeFileSync } from "node:fs";

type Activities = { yi: string[]; ji: string[] };
type ByBranchAndDay<Entry> = Record<string, Record<string, Entry>>;

function read<Entry>(name: string): Entry[] {
  const text = readFileSync(new URL(`data/almanac/${name}.json`, import.meta.url), "utf8");
  const entries = Object.values(JSON.parse(text) as ByBranchAndDay<Entry>).flatMap((days) => Object.values(days));
  if (entries.length !== 12 * 60) throw new Error(`${name}: ${entries.length} entries in place of 720`);
  return entries;
}

/** The commonest names come first: they get the letters that take one byte. */
function namesIn(lists: string[][]): string[] {
  const uses = new Map<string, number>();
  for (const name of lists.flat()) uses.set(name, (uses.get(name) ?? 0) + 1);
  return [...uses].sort(([, a], [, b]) => b - a).map(([name]) => name);
}

/** One letter a name, one word a list. The letters are those that engines/almanac/index.ts reads. */
function pack(lists: string[][], names: string[]): string {
  const letters = new Map(names.map((name, code) => [name, String.fromCharCode(code + (code < 94 ? 33 : 67))]));
  return lists.map((list) => list.map((name) => letters.get(name)).join("")).join(" ");
}

const gods = read<string[]>("gods");
const godNames = namesIn(gods);
const dayActivities = read<Activities>("day-activities").flatMap(({ yi, ji }) => [yi, ji]);
const hourActivities = read<Activities>("hour-activities").flatMap(({ yi, ji }) => [yi, ji]);
const activityNames = namesIn([...dayActivities, ...hourActivities]);

const tables = {
  godNames: godNames.join(" "),
  gods: pack(gods, godNames),
  activityNames: activityNames.join(" "),
  dayActivities: pack(dayActivities, activityNames),
  hourActivities: pack(hourActivities, activityNames),
};
const lines = Object.entries(tables).map(([name, text]) => `export const ${name} =\n  ${JSON.stringify(text)};\n`);
writeFileSync(
  new URL("../engines/almanac/tables.ts", import.meta.url),
  `// Written by tools/makeAlmanac.ts; the sources stand in tools/data/almanac.\n${lines.join("")}`,
);
