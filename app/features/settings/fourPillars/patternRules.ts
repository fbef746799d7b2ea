import { text } from "#app/core/i18n/t.ts";
import type { DiZhiGeJuConfig } from "#contract/settings/GeJuConfig.ts";

/** How the pattern is taken from the month. */
export const patternRules: Readonly<Record<DiZhiGeJuConfig["type"], { name: string; description: string }>> = {
  1: {
    name: text("月令本气取格"),
    description: text("只取月令主气，不考虑是否透干，例如甲木日主，生于申月，申金本气为庚金，直接取七杀格。"),
  },
  2: {
    name: text("月令透干取格"),
    description: text(
      "取月令藏干中透出于天干者，藏干优先级为本气>中气>余气。例如甲木日主，生于申月，若八字天干透出庚金（申中本气），则定为七杀格，若八字天干未透庚金，而透出壬水（申中中气），则定为偏印格。",
    ),
  },
};
