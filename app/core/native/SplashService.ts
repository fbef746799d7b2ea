import { platform } from "#app/platform/platform.ts";

/** The picture that the device shows until the app draws its first frame. */
export const SplashService = {
  async remove() {
    try {
      await platform.nativeHost.invoke("com.brelt.quon/splash", "remove");
      platform.log("✅ 启动页已移除");
    } catch (error) {
      platform.log(`❌ 移除启动页失败: ${error}`);
    }
  },
};
