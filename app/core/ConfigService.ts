import { CommonApi } from "#app/core/api/CommonApi.ts";
import { IndexApi } from "#app/core/api/IndexApi.ts";
import { type Agreement, AgreementConstants } from "#app/core/constants/AgreementConstants.ts";
import { locator } from "#app/core/locator.ts";
import { MemberConfig } from "#app/core/settings/MemberConfig.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { SettingsApi } from "#app/core/settings/SettingsApi.ts";
import { systemLanguage } from "#app/core/settings/systemLanguage.ts";
import { platform } from "#app/platform/platform.ts";
import type { Mode } from "#contract/settings/presets.ts";
import type { ConfigMap } from "#contract/settings/SettingConfig.ts";

const AGREEMENT = "agreement";
const AGREEMENT_TIME_LIMIT = 8000;
const QIMEN_CONFIGURED = "qimen_default_config_configured";

const restored = async () => {
  const config = locator.get(MemberConfig);
  await config.restore();
  return config;
};

/** What the app loads for everybody: the member's configuration, the language, the dictionary, the agreements. */
export const ConfigService = {
  /** The configuration that the device has from the server; with `force` only one that the server gives now. */
  async getConfig(force: boolean): Promise<ConfigMap | undefined> {
    const memberConfig = await restored();
    if (!force && memberConfig.isKnown) return memberConfig.map;
    const { config, msg } = await memberConfig.ask(SettingsApi.memberConfig);
    if (config) memberConfig.replace(config);
    else platform.log(`❌ 获取配置失败: ${msg}`);
    return config && memberConfig.map;
  },

  /** Takes over on this device what the server learns in another way. To change a setting, ask the SettingController. */
  async updateConfig({ language, ...changes }: ConfigMap): Promise<boolean> {
    const memberConfig = await restored();
    if (language !== undefined) await memberConfig.setLanguage(Number(language));
    memberConfig.merge(changes);
    return memberConfig.written;
  },

  resetConfig: (model: Mode): Promise<boolean> => locator.get(SettingController).resetConfig(model),

  getLocalLanguage: async (): Promise<number> => (await restored()).language,
  setLocalLanguage: async (language: number) => (await restored()).setLanguage(language),
  getSystemDefaultLanguage: systemLanguage,
  async resetLocalLanguageToSystemDefault(): Promise<number> {
    const memberConfig = await restored();
    await memberConfig.setLanguage(systemLanguage());
    return memberConfig.language;
  },

  async getAgreement(force: boolean): Promise<Agreement> {
    const stored = force ? undefined : await platform.preferences.text(AGREEMENT);
    if (stored) return AgreementConstants.normalize(parsed(stored));
    const answer = await Promise.race([CommonApi.getAgreement(), platform.clock.wait(AGREEMENT_TIME_LIMIT)]);
    if (!answer?.success || !answer.data) {
      platform.log(`协议加载失败: ${answer ? answer.msg : "超时"}，使用默认协议URL`);
      return AgreementConstants.initial;
    }
    const agreement = AgreementConstants.normalize(answer.data);
    await platform.preferences.setText(AGREEMENT, JSON.stringify(agreement));
    return agreement;
  },

  async getDict(): Promise<ConfigMap | undefined> {
    const { success, data, msg } = await IndexApi.dict();
    if (success && typeof data === "object") return { ...data };
    platform.log(`❌ 字典加载失败: ${msg}`);
    return undefined;
  },

  isQimenDefaultConfigConfigured: async () => (await platform.preferences.truth(QIMEN_CONFIGURED)) ?? false,
  setQimenDefaultConfigConfigured: () => platform.preferences.setTruth(QIMEN_CONFIGURED, true),
};

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
