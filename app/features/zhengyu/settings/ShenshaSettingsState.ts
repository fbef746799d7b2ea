import { makeAutoObservable } from "mobx";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import type { SettingName } from "#contract/settings/SettingName.ts";
import { ZHENGYU_SHENSHA, type ZhengyuShenshaName } from "#engines/zhengyu/index.ts";

export const names = ZHENGYU_SHENSHA.map(({ name }) => name);

type ShenshaMode = "selection" | "color";

/** The tab of the shensha: which of them charts show, or how they are coloured. */
export class ShenshaSettingsState {
  mode: ShenshaMode = "selection";

  constructor() {
    makeAutoObservable(this);
  }

  /** What 重置 puts back. */
  get settings(): SettingName[] {
    return this.mode === "color" ? ["zhengyuShenshaColorConfig"] : ["shensha", "lnshensha"];
  }

  /** Those that a chart can show, of the birth or of a later moment. */
  get chosen(): ZhengyuShenshaName[] {
    const { shensha, lnshensha } = this.config;
    return names.filter((name) => shensha.includes(name) || lnshensha.includes(name));
  }

  show(mode: ShenshaMode) {
    this.mode = mode;
  }

  toggle(list: "shensha" | "lnshensha", name: ZhengyuShenshaName) {
    const chosen = this.config[list];
    const changed = names.filter((each) => chosen.includes(each) !== (each === name));
    void locator.get(SettingController).updateField({ [list]: changed });
  }

  /** In both lists. */
  choose(shensha: readonly ZhengyuShenshaName[]) {
    void locator.get(SettingController).updateField({ shensha, lnshensha: shensha });
  }

  private get config() {
    return locator.get(SettingController).config;
  }
}
