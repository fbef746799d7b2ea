import { t, text } from "#app/core/i18n/t.ts";
import type { SettingChanges } from "#contract/settings/SettingConfig.ts";
import type { Problem } from "./ExpertSheet.tsx";

/** The classes of strength from low to high. Each begins one above the end of the one before. */
export const bands = [
  { setting: "congRuoRange", name: text("从弱") },
  { setting: "ruoRange", name: text("弱") },
  { setting: "qiangRange", name: text("强") },
  { setting: "congQiangRange", name: text("从强") },
] as const;

export const HIGHEST = 100;

export const startsOf = (ends: readonly string[]): readonly number[] => [
  0,
  ...ends.map((end) => (Number(end) || 0) + 1),
];

/** 强 may end at 100: then there is no 从强, which is stored as 101-100. */
export function cutScores(ends: readonly string[]): SettingChanges | Problem {
  if (!ends.every((end) => /^\d+$/.test(end))) return { message: t("请输入有效的范围"), type: "info" };
  if (ends.some((end) => Number(end) > HIGHEST)) return { message: t("范围值必须在0-100之间"), type: "info" };
  const starts = startsOf(ends);
  const empty = ends.findIndex((end, place) => Number(end) <= (starts[place] ?? 0));
  const { name } = bands[empty] ?? {};
  if (name) return { message: t("@name的最大值需大于最小值", { name: t(name) }), type: "error" };
  const stored = bands.map(({ setting }, place) => [setting, `${starts[place]}-${Number(ends[place] ?? HIGHEST)}`]);
  return Object.fromEntries(stored);
}
