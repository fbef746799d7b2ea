import { CommonApi } from "#app/core/api/CommonApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { platform } from "#app/platform/platform.ts";
import { showCenteredDialog } from "#app/widgets/dialogs/showCenteredDialog.tsx";
import { UpgradeDialog } from "./UpgradeDialog.tsx";

const LAST_TIME = "last_update_dialog_time";
/** Nobody is told again within this time, unless he asks. */
const QUIET_TIME = 2 * 3600_000;
/** The page that has just opened is seen first. */
const PAUSE = 500;

let running: { isManual: boolean } | undefined;

export const UpdateService = {
  /** Shows a newer version of the app. Who asks for that himself is answered in any case. */
  async checkUpdate({ isManual }: { isManual: boolean }) {
    if (running) {
      running.isManual ||= isManual;
      return;
    }
    const check = { isManual };
    running = check;
    try {
      const { system, build } = platform.device;
      const device = { platform: system, versionCode: Number(build) };
      const { success, data } = await CommonApi.checkUpgrade(device, isManual);
      if (success && data.needUpdate) {
        const isQuiet = !check.isManual && !data.forceUpdate;
        if (isQuiet && !(await isDue())) return;
        await platform.clock.wait(PAUSE);
        if (isQuiet) await platform.preferences.setText(LAST_TIME, new Date(platform.clock.now()).toISOString());
        await showCenteredDialog(<UpgradeDialog update={data} />, { barrierDismissible: !data.forceUpdate });
      } else if (check.isManual) {
        if (success) SnackbarUtil.showInfo(t("已经是最新版本"));
        else SnackbarUtil.showError(t("检查更新失败，请稍后重试"));
      }
    } finally {
      running = undefined;
    }
  },
};

/** A time that lies ahead was written before the clock was set back. */
async function isDue(): Promise<boolean> {
  const passed = platform.clock.now() - Date.parse((await platform.preferences.text(LAST_TIME)) ?? "");
  return !(passed >= 0 && passed < QUIET_TIME);
}
