import { ArchiveParams } from "#contract/archive.ts";
import { atFirstUse } from "#engines/atFirstUse.ts";
import people from "../data/people.json" with { type: "json" };
import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";
import { placeOfCode } from "./places.ts";
import { StoredRecord } from "./StoredRecord.ts";

interface FamousPerson {
  id: number;
  name: string;
  gender: number;
  identity: string;
  /** The day by the calendar of its time: Julian until 1582. */
  date: string;
  /** By the clock of the place; missing when nobody wrote it down. */
  time?: string;
  place?: string;
  certainty: string;
}

/** No member's record ever has such a high number. Records of recent people keep these for good. */
const FIRST_ID = 900_000_000;

const DOUBTS: Readonly<Record<string, string>> = { single: "单一来源", disputed: "生日有争议" };

/** Their births by their ids. Everybody may look at them, and nobody changes them. */
export const famousPeople = atFirstUse<ReadonlyMap<string, StoredRecord>>(
  () => new Map((people as FamousPerson[]).map((person) => [String(FIRST_ID + person.id), recordOf(person)])),
);

/** One of them, with a name that the reader can read. */
export function famousPerson(id: string, script: Script): StoredRecord | undefined {
  const record = famousPeople().get(id);
  return record && { ...record, name: inScript(script, record.name) };
}

function recordOf({ name, gender, identity, date, time, place, certainty }: FamousPerson): StoredRecord {
  const [year, month, day] = date.split("-").map(Number);
  const [hour, minute] = (time ?? "12:00").split(":").map(Number);
  return StoredRecord.parse({
    ...(place ? placeOfCode(place) : ArchiveParams.blank),
    ...{ name, gender, identity, year, month, day, hour, minute },
    calendarType: 0,
    zhenTaiYangShi: 0,
    // Noon stays noon.
    summerTime: time ? 1 : 0,
    hourUnknown: time ? undefined : 1,
    doubt: DOUBTS[certainty],
  });
}
