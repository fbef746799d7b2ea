import { type ArchiveParams, lunarTimeText } from "#contract/archive.ts";

/** A stored birth time as the form shows it: as the picker would after the same choice. */
export function displayTimeOf({ calendarType, birthTime, paipanType, tianGan, diZhi }: ArchiveParams): string {
  if (paipanType === 1) return Array.from(tianGan, (stem, place) => stem + diZhi.charAt(place)).join(" ");
  return calendarType === 1 ? lunarTimeText(birthTime) : birthTime;
}
