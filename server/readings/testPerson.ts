/*
 * Builds a person for tests from a short time string, against a fixed moment, so that results do
 * not depend on the day they run.
 */
import { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { charted } from "../bazi/readChart.ts";
import { StoredRecord } from "../records/StoredRecord.ts";
import { personOf } from "./Person.ts";

/** A Friday. */
export const now = Date.parse("2027-01-01T12:00:00+08:00");

const beijing = { countryCode: "100000", provCode: "110000", cityCode: "110100", areaCode: "110101" };

/** Somebody born in Beijing, with the settings that everybody begins with: "2001-05-20 10:30". */
export function testPerson(time: string, { gender = 0, isOwn = true, hourUnknown = undefined as 1 | undefined } = {}) {
  // Every single non-digit separates: "2001-05-20 10:30" gives 2001, 5, 20, 10 and 30. Two
  // separators in a row would put a 0 between.
  const [year, month, day, hour, minute] = time.split(/\D/).map(Number);
  const born = { year, month, day, hour, minute, gender, hourUnknown };
  const record = StoredRecord.parse({ ...beijing, ...born, longitude: 116.4, zhenTaiYangShi: 1 });
  return personOf(charted(record, SettingConfig.initial), isOwn, now);
}
