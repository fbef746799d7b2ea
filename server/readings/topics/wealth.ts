/*
 * Tells how somebody comes to money and keeps it. `natureOf` picks phrases by the strength of the
 * birth, the standing of its wealth and the share of 食伤, with others for those who no longer earn.
 * The general reading adds the good years, while 偏财 without a time looks at where that god stands.
 */
import { cardsOf, sharesInWords } from "../cards.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import { yearAt } from "../moments.ts";
import { isRetired } from "../Person.ts";
import { partOfLife } from "../partOfLife.ts";
import { selfStep } from "../reasons.ts";
import type { Found, Readings, Talk } from "../Talk.ts";
import { goodYears } from "../times/wordings.ts";
import { unsaid } from "../told.ts";
import { placesOf } from "./tenGods.ts";

const general = partOfLife("财富", (talk) => {
  // Takes opening and more out, so that only steps and facts go into the answer by the spread.
  const { opening, more, ...known } = natureOf(talk);
  return {
    ...known,
    lead: opening,
    rest: [...more, goodYears(talk, "财富")],
    besides: unsaid(talk.told, opening.join(""), ...more) || goodYears(talk, "财富"),
    questions: ["哪几年财运最好？"],
  };
});

export const wealth: Readings = {
  "": general,
  // A question with a time is about when, which the general reading deals with.
  偏财: (talk) => (talk.time ? general(talk) : sideIncome(talk)),
};

/** What the strength of a birth means for money. */
const STRENGTHS: Readonly<Record<string, readonly string[]>> = phrases.wealth.strengths;

/** The same for those who do not earn it any more. */
const WHEN_OLD: Readonly<Record<string, string>> = phrases.wealth.whenOld;

/** How somebody comes to money, and how they keep it. */
function natureOf({ person, now }: Talk) {
  const { found, shiShang } = cardsOf(person).caiYun;
  const { qiangRuo } = person.judgements;
  const isEarning = !person.isOver && !isRetired(person, yearAt(now));
  // The results are keys of phrases.wealth: 20 and more is 食伤足, anything above zero 食伤轻, and zero
  // 食伤无.
  const source = shiShang >= 20 ? "食伤足" : shiShang > 0 ? "食伤轻" : "食伤无";
  // For those who do not earn, the last character is the key, so 弱, 偏弱 and 从弱 share one text. It
  // is wrapped in a list to fill heading and leave advice empty.
  const [heading = "", advice = ""] = (isEarning ? STRENGTHS[qiangRuo] : [WHEN_OLD[qiangRuo.slice(-1)]]) ?? [];
  const more = isEarning
    ? [phrases.wealth[found.standing], phrases.wealth[source]]
    : [phrases.wealth.whenOld[found.standing]];
  return {
    ...{ opening: [heading, advice] as const, more },
    steps: [selfStep(person), found.fact, `${sharesInWords(person)}。`],
    facts: [`财运：${[found.fact, heading, advice, ...more].join("")}`],
  };
}

function sideIncome(talk: Talk): Found {
  const { opening, more, steps, facts } = natureOf(talk);
  // Asks for 偏财 alone and not its whole group, so a 正财 on the stems does not count as side income.
  const { shown, hidden } = placesOf(talk.person, ["偏财"]);
  const lead =
    shown.length > 0
      ? "有，机会露在明处，看得见也抓得着。"
      : hidden.length > 0
        ? "有一点，多半从熟人和老本行里来。"
        : "不明显，您的钱多半是一点点攒下来的。";
  // `unsaid` is given the talk so far, to keep the general words on money from being repeated.
  const rest = ["偏财说的是本职以外的进账，不是中奖。", unsaid(talk.told, opening.join(""), ...more)];
  return { lead, rest, steps, facts };
}
