import { chatSettings } from "./chatSettings.ts";
import { fourPillarSettings } from "./fourPillarSettings.ts";
import { LiuyaoSettings } from "./LiuyaoSettings.ts";
import { qimenSettings } from "./qimenSettings.ts";
import { json, oneOf } from "./Setting.ts";
import { zhengyuSettings } from "./zhengyuSettings.ts";
import { ziweiSettings } from "./ziweiSettings.ts";

/** Everything that a member can choose, each under the name by which it is stored. */
export const settings = {
  startPage: oneOf(1, 2), // 1 排盘, 2 档案
  detailEnter: oneOf(1, 2, 3, 4), // chart that a record opens on: 1 八字, 2 紫微, 3 政余, 4 奇门
  model: oneOf(1, 2), // what the four pillars were last reset to: 1 详细模式, 2 简洁模式

  ...fourPillarSettings,
  ...ziweiSettings,
  ...zhengyuSettings,
  ...qimenSettings,

  liuyaoConfig: json(LiuyaoSettings), // 六爻

  ...chatSettings,
};
