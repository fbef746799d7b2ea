import { type ArchiveParams, lunarTimeText } from "#contract/archive.ts";
import { pillarNames } from "#contract/birthOf.ts";

/** A stored birth time as the form shows it: as the picker would after the same choice. */
export function displayTimeOf(record: ArchiveParams): string {
  const { calendarType, birthTime, paipanType } = record;
  if (paipanType === 1) return pillarNames(record).join(" ");
  return calendarType === 1 ? lunarTimeText(birthTime) : birthTime;
}
