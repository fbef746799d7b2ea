import type { MomentRequest } from "#contract/moment.ts";
import { birthIn, birthTimeOf, type StoredRecord, storedRecord } from "./StoredRecord.ts";

/** What is kept of the moment of a question, in the shape of a birth. Nothing when there was no such time. */
export function storedMoment({ date, paipanType, ...request }: MomentRequest): StoredRecord | undefined {
  const unnamed = { name: "", gender: 0, tianGan: "", diZhi: "" };
  // Of four pillars only the moment is kept that was found for them.
  const record = storedRecord({ ...request, ...unnamed, birthTime: date, paipanType: 0 }, 0);
  return record && { ...record, paipanType };
}

/** What the app reads of a moment beside its fields. */
export const momentFields = (moment: StoredRecord) => ({
  birthTime: birthTimeOf(moment, birthIn({ ...moment, paipanType: 0 }).clock),
  lng: moment.longitude,
  lat: moment.latitude,
});
