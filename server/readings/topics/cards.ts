import { elementsOf } from "#engines/bazi/index.ts";
import { chartCards } from "../../bazi/chartCards.ts";
import type { Person } from "../Person.ts";

/** What the chart says of wealth, relationship and career. */
export const cardsOf = ({ chart, known, gender, isOver, judgements }: Person) =>
  chartCards({ pillars: chart.pillars, known, gender, stage: isOver ? "over" : undefined, judgements }, "hans");

/** A card begins with the fact that its words follow from. */
export function factAndWords(text: string): readonly [fact: string, words: string] {
  const end = text.indexOf("。") + 1;
  return [text.slice(0, end), text.slice(end)];
}

/** Whether what a card speaks of shows, is hidden or is missing. */
export const standingIn = (fact: string) => (fact.includes("透于") ? "透干" : fact.includes("藏于") ? "藏支" : "不见");

/** 比劫12%，食伤1% … */
export const sharesOf = ({ chart, known }: Person) =>
  `${elementsOf(chart.pillars, known)
    .wuXing.map(({ shiShen, ratio }) => `${shiShen}${Math.round(ratio)}%`)
    .join("，")}。`;
