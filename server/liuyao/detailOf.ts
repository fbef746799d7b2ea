import type { LiuyaoDetailModel } from "#contract/liuyao.ts";
import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { birthTerms, birthTexts, clockText, type Term, voidBranches } from "#engines/bazi/index.ts";
import type { Script } from "../script/scriptOf.ts";
import { chartOfCast, type StoredCast } from "./casts.ts";
import { readingsOf } from "./readingsOf.ts";

/** Everything that the page of a cast shows, but for what the device reckons from it. */
export function detailOf(cast: StoredCast, { ziShiWeiMing }: SettingConfig, script: Script): LiuyaoDetailModel {
  const chart = chartOfCast(cast, ziShiWeiMing);
  const { yangli, yinli } = birthTexts(chart);
  const { pillars, season } = chart;
  const { question, note, originalHexagram, changedHexagram } = cast;
  return {
    solarTime: yangli,
    lunarTime: yinli,
    solarTermRange: birthTerms(season).around.map(termText).join(" ～ "),
    tianGan: pillars.map((pillar) => pillar.getHeavenStem().getName()),
    diZhi: pillars.map((pillar) => pillar.getEarthBranch().getName()),
    xunKong: pillars.map(voidBranches),
    originalHexagram,
    changedHexagram,
    note,
    question,
    ...readingsOf(cast, script),
  };
}

/** 立春 02-04 16:27 */
const termText = ({ name, time }: Term) => `${name} ${clockText(time).slice(-11)}`;
