import { type LevelName, type StripLevel, stripLevels } from "#app/charts/fourPillars/luck/stripLevels.ts";
import { text } from "#app/core/i18n/t.ts";
import { filterShenshaList } from "#contract/settings/filterShenshaList.ts";
import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import type { Life } from "./Life.ts";
import { luckColumn } from "./luckOfYear.ts";
import type { Step } from "./Step.ts";

interface Pillar {
  readonly tianGan: string;
  readonly diZhi: string;
  readonly shenSha?: readonly string[] | undefined;
}

/** The shensha of the birth, or of what is selected on one level of its luck. */
export interface ShenShaGroup {
  readonly tabTitle: string;
  readonly groupTitle: string;
  readonly items: readonly { readonly name: string; readonly shenSha: readonly string[] }[];
}

/** What the member wants to see, and only of levels that show. */
export function shenShaGroups({ chart }: Life, step: Step, config: SettingConfig): readonly ShenShaGroup[] {
  const isShown = (level: LevelName) => {
    const { setting }: StripLevel = stripLevels[level];
    return !setting || config[setting] === 1;
  };
  const group = (tabTitle: string, groupTitle: string, pillars: readonly (Pillar | undefined)[]): ShenShaGroup => ({
    tabTitle,
    groupTitle,
    items: pillars.flatMap((pillar) => {
      const shenSha = filterShenshaList(pillar?.shenSha ?? [], config.shenshaConfig);
      return pillar && shenSha.length ? [{ name: pillar.tianGan + pillar.diZhi, shenSha }] : [];
    }),
  });
  const { beside, selected } = step;
  const { luck } = beside;
  return [
    group(text("四柱"), text("四柱神煞"), chart.zhuList),
    group(text("大运"), text("大运神煞"), [luckColumn(luck)]),
    group(text("流年"), text("流年神煞"), [luck.liuNian.zhu]),
    group(text("流月"), text("流月神煞"), isShown("month") ? [selected.month] : []),
    group(text("流日"), text("流日神煞"), isShown("day") ? [selected.day] : []),
    group(text("流时"), text("流时神煞"), isShown("hour") ? [selected.hour] : []),
    group(text("流分"), text("流分神煞"), isShown("minute") ? [selected.minute] : []),
  ].filter(({ items }) => items.length > 0);
}
