import { platform } from "#app/platform/platform.ts";

/** Messages that the server pushes to the device. */
export const GetuiPushService = {
  /** Takes the number of unread messages off the app's icon. */
  async resetBadge() {
    try {
      await platform.nativeHost.invoke("com.brelt.quon/push_native", "resetBadge");
    } catch (error) {
      platform.log(`❌ 重置角标失败: ${error}`);
    }
  },
};
