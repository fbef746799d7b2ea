import { InfoApi } from "#app/core/api/InfoApi.ts";
import { TagApi } from "#app/core/api/TagApi.ts";
import { configInteger } from "#app/core/settings/configInteger.ts";

/** How many records the member has; nothing when the server does not say. */
export async function countArchives(): Promise<number | undefined> {
  const search = await InfoApi.searchArchiveV2({ pageSize: 1, pageNum: 1, isMingRen: 0 });
  const total = search.success ? (search.data as { total?: unknown } | null | undefined)?.total : undefined;
  return configInteger(total) ?? countInGroups();
}

async function countInGroups(): Promise<number | undefined> {
  const { success, data } = await TagApi.memberTagApi();
  const groups: { tagName?: unknown; archiveNum?: unknown }[] = success && Array.isArray(data) ? data : [];
  return configInteger(groups.find((group) => group?.tagName === "全部")?.archiveNum);
}
