import { AppController } from "#app/core/AppController.ts";
import { ConfigService } from "#app/core/ConfigService.ts";
import { locator } from "#app/core/locator.ts";
import { platform } from "#app/platform/platform.ts";
import type { ConfigMap } from "#contract/settings/SettingConfig.ts";
import { storedObject } from "#contract/settings/storedObject.ts";

/** The chart of the seven luminaries keeps its settings together, as one text of the member's configuration. */
export const ZhengyuSettingService = {
  /** 1 unless the chart was set to clock time. */
  getZhenTaiYangShi(config: ConfigMap | undefined): 0 | 1 {
    const value = settingsOf(config).zhengyuZhenTaiYangShi ?? 1;
    return ["false", "0"].includes(String(value).toLowerCase()) ? 0 : 1;
  },

  /** Takes over on this device what the server has learnt with a record. */
  async syncLocalZhenTaiYangShi(value: number) {
    const settings = settingsOf(locator.get(AppController).appConfig);
    await ConfigService.updateConfig({
      pz: JSON.stringify({ ...settings, zhengyuZhenTaiYangShi: value === 0 ? 0 : 1 }),
    });
  },
};

function settingsOf(config: ConfigMap | undefined): ConfigMap {
  try {
    return storedObject(config?.pz) ?? {};
  } catch (error) {
    platform.log(`❌ 解析 pz 失败: ${error}`);
    return {};
  }
}
