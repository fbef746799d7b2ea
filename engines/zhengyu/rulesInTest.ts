import type { ZhengyuRules } from "./ZhengyuRules.ts";

/** How charts are counted until somebody chooses otherwise. */
export const rulesInTest: ZhengyuRules = {
  ...{ pz: 2, hc: 1, mingjiReturnYear: 285, gongzhi: 0, diGongGongZhi: 0 },
  ...{ zishi: 0, qisuo: 0, zhouye: 0, liming: 1, anshen: 0, zwMingGong: 12 },
  ...{ luoji: 0, nanbei: 1, yuany: 0, ziqi: 1, 升顶: 0, 福点: 0, 区分夜福点: 1 },
  ...{ suishu: 0, tongxian: 0, xiaoxian: 0, huayao: 0, tianganHuayao: 0, gongzhuXing: 0 },
};
