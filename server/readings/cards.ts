import { findings } from "../bazi/chartCards.ts";
import { paragraphsOf } from "../explain/paragraphsOf.ts";
import { type Person, sharesOf } from "./Person.ts";

/** What the chart says of wealth, relationship and career. */
export const cardsOf = ({ chart, known, gender, isOver, judgements }: Person) =>
  findings({ pillars: chart.pillars, known, gender, stage: isOver ? "over" : undefined, judgements }, "hans");

/** The trades that belong to an element: 金融、机械、汽车、珠宝、法律、五金 */
export const tradesOf = (element: string): string => paragraphsOf("hans", "shiYe", element)?.[0] ?? "";

/** 比劫12%，食伤1% … */
export const sharesInWords = (person: Person): string =>
  sharesOf(person)
    .map(({ shiShen, ratio }) => `${shiShen}${Math.round(ratio)}%`)
    .join("，");
