import { CommonApi } from "#app/core/api/CommonApi.ts";
import { platform } from "#app/platform/platform.ts";

let checking = false;

/** Asks whether there is a newer version of the app for this device. */
export const UpdateService = {
  async checkUpdate() {
    if (checking) return;
    checking = true;
    const { success, data } = await CommonApi.checkUpgrade({
      platform: "android",
      versionCode: Number(platform.device.build),
    });
    checking = false;
    const { needUpdate } = (data ?? {}) as { needUpdate?: unknown };
    if (success && needUpdate === true) platform.log("⚠️ 有新版本，此设备无法安装");
  },
};
