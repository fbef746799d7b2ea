import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { ShownRecord } from "./ShownRecord.ts";

/** Opens the form of a record; its charts follow what is saved there. */
export async function editRecord(record: ShownRecord) {
  if (!record.archiveId) return;
  record.taiJiMode = false;
  const isSaved = await locator.get(Navigator).push("/edit-archive", { parameters: { id: record.archiveId } });
  if (isSaved === true) record.edited();
}
