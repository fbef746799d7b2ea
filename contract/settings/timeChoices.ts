import type { ArchiveSave } from "#contract/archive.ts";
import type { SettingChanges, SettingConfig } from "./SettingConfig.ts";
import { storedObject } from "./storedObject.ts";

/** Which charts go by true solar time, 1 or 0, as a new record starts with it and takes it back into the settings. */
export type TimeChoices = Pick<
  ArchiveSave,
  "zhenTaiYangShi" | "ziweiZhenTaiYangShi" | "zhengyuZhenTaiYangShi" | "qimenZhenTaiYangShi"
>;

export const TimeChoices = {
  of({ zhenTaiYangShi, ziweiZhenTaiYangShi, qimenZhenTaiYangShi, pz }: SettingConfig): TimeChoices {
    const ofLuminaries = String(storedObject(pz)?.zhengyuZhenTaiYangShi).toLowerCase();
    const zhengyuZhenTaiYangShi = ["false", "0"].includes(ofLuminaries) ? 0 : 1;
    return { zhenTaiYangShi, ziweiZhenTaiYangShi, zhengyuZhenTaiYangShi, qimenZhenTaiYangShi };
  },

  /** The seven luminaries keep theirs among their other settings, in one text. */
  toSettings(choices: TimeChoices, { pz }: SettingConfig): SettingChanges {
    const { zhengyuZhenTaiYangShi } = choices;
    return {
      zhenTaiYangShi: flag(choices.zhenTaiYangShi),
      ziweiZhenTaiYangShi: flag(choices.ziweiZhenTaiYangShi),
      qimenZhenTaiYangShi: flag(choices.qimenZhenTaiYangShi),
      pz: JSON.stringify({ ...storedObject(pz), zhengyuZhenTaiYangShi }),
    };
  },
};

const flag = (choice: number) => (choice === 0 ? 0 : 1);
