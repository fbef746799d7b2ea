import { AiApi } from "#app/core/api/AiApi.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";

/** Opens the talk about whoever asks: their own record, else one that they choose or fill in now. */
export async function startTalk(question: string) {
  const navigator = locator.get(Navigator);
  const { success, data, msg } = await AiApi.hasBenRen();
  if (!success) return SnackbarUtil.showError(msg);
  if (data.isLogin !== 1) return void navigator.push("/login");
  const archiveId = await recordFor(data);
  if (archiveId) void navigator.push("/ai/chat", { parameters: { archiveId, question } });
}

async function recordFor({
  hasBenRen,
  hasArchive,
  archiveId,
}: {
  hasBenRen: number;
  hasArchive: number;
  archiveId: string;
}) {
  const navigator = locator.get(Navigator);
  if (hasBenRen === 1 && archiveId) return archiveId;
  if (hasArchive !== 1) return navigator.push<string>("/ai/add-archive");
  return navigator.push<string>("/archive/select", { parameters: { compositeStorage: "chatWebview" } });
}
