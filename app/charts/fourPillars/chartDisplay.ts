import type { ConfigMap } from "#contract/settings/SettingConfig.ts";

/** Older configurations had one switch for what are two rows now, under two names. */
const formerKeys: Readonly<Record<string, readonly string[]>> = {
  showTianGanSuoZhu: ["showDiZhiSuoZhu", "showShenTi"],
  showDizhiSuoZhu: ["showDiZhiSuoZhu", "showShenTi"],
};

/** Everything is shown until a member hides it. */
export const isShown = (config: ConfigMap, key: string): boolean =>
  [key, ...(formerKeys[key] ?? [])].map((name) => config[name]).find((value) => value != null) !== 0;

/** How combinations that do not transform are drawn: 1 solid, 2 dashed, 3 not at all. */
export function heErBuHuaTypeOf({ heErBuHuaType }: ConfigMap): number {
  const type = Number.parseInt(String(heErBuHuaType), 10);
  return Number.isNaN(type) ? 1 : Math.min(Math.max(type, 1), 3);
}
