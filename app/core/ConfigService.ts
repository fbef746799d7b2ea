import { CommonApi } from "#app/core/api/CommonApi.ts";
import { IndexApi } from "#app/core/api/IndexApi.ts";
import { type Agreement, AgreementConstants } from "#app/core/constants/AgreementConstants.ts";
import { platform } from "#app/platform/platform.ts";
import { type ConfigMap, storedObject } from "#contract/settings/storedObject.ts";

const AGREEMENT = "agreement";
const AGREEMENT_TIME_LIMIT = 8000;
const QIMEN_CONFIGURED = "qimen_default_config_configured";

/** What the app loads for everybody: the dictionary and the agreements. */
export const ConfigService = {
  async getAgreement(force: boolean): Promise<Agreement> {
    const stored = force ? undefined : await platform.preferences.text(AGREEMENT);
    if (stored) return AgreementConstants.normalize(storedObject(stored));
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
