import { t } from "#app/core/i18n/t.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import type { Messenger } from "#app/platform/messenger.ts";
import { platform } from "#app/platform/platform.ts";

/** Opens one of our own pages inside the messenger, our mini program. */
export const launchTesmirMiniProgram = (path: string) =>
  visit((messenger) => messenger.openMiniProgram({ id: import.meta.env.VITE_MINI_PROGRAM_ID ?? "", path }));

/** Opens the chat with our customer service. */
export const openCustomerService = () =>
  visit((messenger) =>
    messenger.openCustomerService({
      corpId: import.meta.env.VITE_SERVICE_CORP_ID ?? "",
      url: import.meta.env.VITE_SERVICE_CHAT ?? "",
    }),
  );

/** Goes to the messenger, or tells the user why that is not possible. */
async function visit(open: (messenger: Messenger) => Promise<void>) {
  try {
    if (await platform.messenger.installed()) await open(platform.messenger);
    else SnackbarUtil.showInfo(t("请先下载微信"));
  } catch (error) {
    platform.log(`❌ 打开微信失败: ${error}`);
    SnackbarUtil.showError(t("打开失败，请稍后重试"));
  }
}
