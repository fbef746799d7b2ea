/*
 * Turns a person's chart, judgements and luck into six labelled lines of Chinese, in a fixed
 * order.
 */
import type { Person } from "../readings/Person.ts";

/** The base chart, as a model is told of it. */
export function factsOf({ known, gender, chart, judgements, luck, record }: Person): string[] {
  // The pillars run year, month, day, hour, so index 2 is the day, whose stem is the 日主.
  const day = chart.pillars[2].getHeavenStem();
  const { qiangRuo, score, geJu, xiJiList } = judgements;
  return [
    `性别：${gender === 1 ? "女" : "男"}`,
    `四柱：${known.join(" ")}${record.hourUnknown ? "（时辰不详）" : ""}`,
    `日主：${day}${day.getElement()}，${qiangRuo}（${Math.round(score)}分）`,
    `格局：${geJu}`,
    `喜忌：${xiJiList.map(({ title, wuXing }) => title + wuXing).join("，")}`,
    `大运：${luck.periods.map(({ startYear, pillar, isSmall }) => (isSmall ? `${startYear}年起小运` : `${startYear}年起${pillar}`)).join("，")}`,
  ];
}
