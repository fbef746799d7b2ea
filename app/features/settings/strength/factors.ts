import { t, text } from "#app/core/i18n/t.ts";
import type { SettingConfig } from "#contract/settings/SettingConfig.ts";

export interface Factor {
  setting: "deLing" | "deDi" | "deShi";
  name: string;
  /** Where the support stands that counts. */
  place: string;
  options: ReadonlyMap<number, string>;
}

const helpers = new Map([
  [1, text("比劫")],
  [2, text("印星")],
]);

/** What makes a day master strong for 旺衰派. */
export const factors: readonly Factor[] = [
  { setting: "deLing", name: text("得令"), place: text("月令遇"), options: helpers },
  {
    setting: "deDi",
    name: text("得地"),
    place: text("藏干中"),
    options: new Map([
      [1, text("不分阴阳")],
      [2, text("本气")],
      [3, text("中气")],
      [4, text("余气")],
    ]),
  },
  { setting: "deShi", name: text("得势"), place: text("天干遇"), options: helpers },
];

/** 藏干中本气、余气 */
export const describe = ({ setting, place, options }: Factor, config: SettingConfig): string =>
  t(place) + config[setting].map((code) => t(options.get(code) ?? "")).join("、");
