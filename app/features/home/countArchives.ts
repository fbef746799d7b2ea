import { InfoApi } from "#app/core/api/InfoApi.ts";
import { TagApi } from "#app/core/api/TagApi.ts";
import { ALL } from "#contract/groups.ts";

/** How many records the member has; nothing when the server does not say. */
export async function countArchives(): Promise<number | undefined> {
  const search = await InfoApi.searchArchiveV2({ pageSize: 1, pageNum: 1, isMingRen: 0 });
  if (search.data?.total !== undefined) return search.data.total;
  const groups = await TagApi.memberTagApi();
  return groups.data?.find(({ tagName }) => tagName === ALL.tagName)?.archiveNum;
}
