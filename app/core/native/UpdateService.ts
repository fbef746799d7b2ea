import { CommonApi } from "#app/core/api/CommonApi.ts";
import { Once } from "#app/core/once.ts";
import { platform } from "#app/platform/platform.ts";

const once = new Once();

/** Asks whether there is a newer version of the app for this device. */
export const UpdateService = {
  async checkUpdate() {
    const device = { platform: "android", versionCode: Number(platform.device.build) };
    const answer = await once.run(() => CommonApi.checkUpgrade(device));
    if (answer?.data?.needUpdate) platform.log("⚠️ 有新版本，此设备无法安装");
  },
};
