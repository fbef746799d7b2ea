import { CommonApi } from "#app/core/api/CommonApi.ts";
import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { platform } from "#app/platform/platform.ts";

/** The first try and those after it: a device that has just started may not know yet how it is reached. */
const DELAYS = [0, 1000, 3000, 5000, 10_000, 20_000];

let uploads = 0;

/** Messages that the server pushes to the device. */
export const GetuiPushService = {
  /** Tells the server how this device is reached, where the user has allowed notifications; answers whether it knows. */
  async uploadPhoneInfo(): Promise<boolean> {
    const upload = ++uploads;
    for (const delay of DELAYS) {
      if (delay) await platform.clock.wait(delay);
      const isWanted = locator.get(AuthController).hasLogin && (await platform.push.permission()) === "granted";
      if (upload !== uploads || !isWanted) return false;
      try {
        const { success, data: key } = await CommonApi.pushKey();
        if (success && !key) return false;
        if (key && (await tellClientId(key))) return true;
      } catch (error) {
        platform.log(`个推推送：上报异常 ${error}`);
      }
    }
    platform.log("个推推送：设备信息/CID 上报重试已达上限");
    return false;
  },

  /** Whoever logs in next gets nothing of the last member, and sees no notification of his. */
  async stop() {
    uploads++;
    await Promise.all([platform.push.clear(), platform.push.stop()]);
  },

  /** Takes away what still stands among the notifications, and the mark on the app's icon. */
  async resetBadge() {
    try {
      await platform.push.clear();
      await platform.nativeHost.invoke("com.brelt.quon/push_native", "resetBadge");
    } catch (error) {
      platform.log(`❌ 重置角标失败: ${error}`);
    }
  },
};

async function tellClientId(key: string): Promise<boolean> {
  const cid = await platform.push.clientId(key);
  if (!cid) return false;
  const { success, msg } = await CommonApi.phoneInfo({ ...(await platform.device.info()), cid });
  platform.log(success ? "个推推送：设备信息+CID 上报成功" : `个推推送：上报失败 ${msg}`);
  return success;
}
