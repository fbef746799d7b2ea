import type { Column } from "#app/charts/fourPillars/Column.ts";
import { text } from "#app/core/i18n/t.ts";
import { baseChart, pillarColumn, pillarsNamed, shenshaOf } from "#engines/bazi/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";

const pillars = pillarsNamed(["戊辰", "己未", "甲申", "辛未"]);
const dayStem = pillars[2].getHeavenStem();

/** The pillars of a man born on 1988-07-28 at 14:00, on whom the settings show what they do. */
export const natal = baseChart(pillars, 0).zhuList;

function later(zhuName: string, pillar: SixtyCycle): Column {
  return { zhuName, ...pillarColumn(pillar, dayStem), shenSha: shenshaOf(pillar, pillars, 0) };
}

/** One pillar follows the other, whatever lasts as long as they do. */
const from = (first: string, ...names: string[]): readonly Column[] =>
  names.map((name, i) => later(name, SixtyCycle.fromName(first).next(i)));

/** The same life around noon of 2025-02-10. */
export const flowing = {
  luck: from("辛酉", "2001", "2011", "2021", "2031", "2041"),
  years: from("癸卯", "2023", "2024", "2025", "2026", "2027"),
  months: from("戊寅", text("立春"), text("惊蛰"), text("清明"), text("立夏"), text("芒种")),
  days: from("戊申", "2/8", "2/9", "2/10", "2/11", "2/12"),
  hours: from("庚辰", "7:00", "9:00", "11:00", "13:00", "15:00"),
  minutes: from("甲辰", "11:40", "11:50", "12:00", "12:10", "12:20"),
};

/** What stands beside the pillars then. */
export const chosen = [...from("癸亥", text("大运")), ...from("乙巳", text("流年"))];

/** 岁运并临: in 2045 the year has the pillar of its ten years of luck. */
export const meeting = [...from("乙丑", text("大运")), ...from("乙丑", "2045")];
