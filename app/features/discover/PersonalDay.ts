import { InfoApi } from "#app/core/api/InfoApi.ts";
import { DiscoveryOverviewModel, TodayYunShiModel } from "#contract/almanac.ts";
import { EXPIRED } from "#contract/HttpResult.ts";
import { z } from "#contract/zod.ts";
import { dateText } from "#engines/localTime/index.ts";

/** What one day means for one person. It is only ever replaced as a whole. */
export const PersonalDay = z.object({
  /** yyyy-MM-dd */
  date: z.string(),
  person: TodayYunShiModel,
  overview: DiscoveryOverviewModel,
});
export type PersonalDay = Readonly<z.infer<typeof PersonalDay>>;

/** Asks for a day of a record, or of the member's own one. Nobody is there when the member has no records. */
export async function fetchPersonalDay(
  archiveId: string | undefined,
  day: number,
): Promise<PersonalDay | "nobody" | "failed" | "expired"> {
  const date = dateText(day);
  const [{ success, code, data: person }, overview] = await Promise.all([
    InfoApi.todayYunShi(archiveId, date),
    InfoApi.discoveryOverview(archiveId, date),
  ]);
  if (!success) return code === EXPIRED ? "expired" : "failed";
  if (person) return { date, person, overview: overview.data ?? { ...person, tags: [] } };
  // The chosen record is gone.
  return archiveId ? fetchPersonalDay(undefined, day) : "nobody";
}
