import type { Column } from "#app/charts/fourPillars/grid/Column.ts";
import type { Period } from "#app/charts/fourPillars/luck/Period.ts";
import type { LevelName } from "#app/charts/fourPillars/luck/stripLevels.ts";
import { text } from "#app/core/i18n/t.ts";
import { baseChart, pillarColumn, pillarsNamed, shenshaOf, tenGodSigns } from "#engines/bazi/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";

const pillars = pillarsNamed(["戊辰", "己未", "甲申", "辛未"]);
const dayStem = pillars[2].getHeavenStem();

/** The pillars of a man born on 1988-07-28 at 14:00, on whom the settings show what they do. */
export const natal = baseChart(pillars, 0).zhuList;

function later(zhuName: string, name: string): Column {
  const pillar = SixtyCycle.fromName(name);
  return { zhuName, ...pillarColumn(pillar, dayStem), shenSha: shenshaOf(pillar, pillars, 0) };
}

/** What stands beside them on 2025-02-10. */
export const chosen = [later(text("大运"), "癸亥"), later(text("流年"), "乙巳")];

function periodOf(label: string, pillar: SixtyCycle): Period {
  const { tianGan, diZhi, xingYun } = pillarColumn(pillar, dayStem);
  return { label, tianGan, diZhi, xingYun, shiShenList: tenGodSigns(pillar, dayStem), heChongList: [] };
}

/** One pillar follows the other, whatever lasts as long as they do. */
const from = (first: string, ...labels: string[]): readonly Period[] =>
  labels.map((label, i) => periodOf(label, SixtyCycle.fromName(first).next(i)));

/** The periods around noon of that day. */
export const periods: Readonly<Record<LevelName | "luck", readonly Period[]>> = {
  luck: from("辛酉", "2001", "2011", "2021", "2031", "2041"),
  year: from("癸卯", "2023", "2024", "2025", "2026", "2027"),
  month: from("戊寅", text("立春"), text("惊蛰"), text("清明"), text("立夏"), text("芒种")),
  day: from("戊申", "2/8", "2/9", "2/10", "2/11", "2/12"),
  hour: from("庚辰", "7:00", "9:00", "11:00", "13:00", "15:00"),
  minute: from("甲辰", "11:40", "11:50", "12:00", "12:10", "12:20"),
};

/** 岁运并临: in 2045 the year has the pillar of its ten years of luck. */
export const meeting = [...from("乙丑", text("大运")), ...from("乙丑", "2045")];
