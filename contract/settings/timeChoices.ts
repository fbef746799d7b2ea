import type { ArchiveSave } from "#contract/archive.ts";
import type { SettingChanges, SettingConfig } from "./SettingConfig.ts";

/** Which charts go by true solar time, 1 or 0, as a new record starts with it and takes it back into the settings. */
export type TimeChoices = Pick<
  ArchiveSave,
  "zhenTaiYangShi" | "ziweiZhenTaiYangShi" | "zhengyuZhenTaiYangShi" | "qimenZhenTaiYangShi"
>;

export const TimeChoices = {
  of({ zhenTaiYangShi, ziweiZhenTaiYangShi, qimenZhenTaiYangShi, pz }: SettingConfig): TimeChoices {
    const { zhengyuZhenTaiYangShi } = pz;
    return { zhenTaiYangShi, ziweiZhenTaiYangShi, zhengyuZhenTaiYangShi, qimenZhenTaiYangShi };
  },

  toSettings: (choices: TimeChoices, { pz }: SettingConfig): SettingChanges => ({
    zhenTaiYangShi: flag(choices.zhenTaiYangShi),
    ziweiZhenTaiYangShi: flag(choices.ziweiZhenTaiYangShi),
    qimenZhenTaiYangShi: flag(choices.qimenZhenTaiYangShi),
    pz: { ...pz, zhengyuZhenTaiYangShi: flag(choices.zhengyuZhenTaiYangShi) },
  }),
};

const flag = (choice: number) => (choice === 0 ? 0 : 1);
