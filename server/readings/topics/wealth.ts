import phrases from "../data/phrases.json" with { type: "json" };
import type { Person } from "../Person.ts";
import { selfStep } from "../reasons.ts";
import { bold, type Found, type Talk, unsaid } from "../Talk.ts";
import { cardsOf, factAndWords, sharesOf, standingIn } from "./cards.ts";
import { inTime } from "./inTime.ts";
import { aboutMatter } from "./matter.ts";
import { placesOf } from "./tenGods.ts";
import { goodYears } from "./wordings.ts";

const MONEY: Readonly<Record<string, string>> = phrases.wealth;

export function wealth(talk: Talk): Found {
  const { person, time, told, matter } = talk;
  if (time) return inTime(talk, time, "财富");
  const { caiYun } = cardsOf(person);
  const [fact] = factAndWords(caiYun.explain);
  const source = caiYun.shiShang >= 20 ? "食伤足" : caiYun.shiShang > 0 ? "食伤轻" : "食伤无";
  const texts = [person.judgements.qiangRuo, standingIn(fact), source].map((name) => MONEY[name] ?? "");
  const steps = [selfStep(person), fact, sharesOf(person)];
  const facts = [`财运：${fact}${texts.join("")}`];
  if (matter === "偏财")
    return {
      answer: `${bold(sideIncome(person))} 偏财说的是本职以外的进账，不是中奖。${unsaid(told, ...texts)}`,
      steps,
      facts,
    };
  const about = aboutMatter(talk, "财富", unsaid(told, ...texts) || goodYears(talk, "财富"));
  if (about) return { ...about, steps, facts: [...facts, ...(about.facts ?? [])] };
  const [opening = "", ...rest] = texts;
  return {
    answer: `${bold(opening)} ${rest.join("")}${goodYears(talk, "财富")}`,
    steps,
    facts,
    questions: ["哪几年财运最好？"],
  };
}

function sideIncome(person: Person): string {
  const { shown, hidden } = placesOf(person, ["偏财"]);
  if (shown.length > 0) return "有，机会露在明处，看得见也抓得着。";
  return hidden.length > 0 ? "有一点，多半从熟人和老本行里来。" : "不明显，您的钱主要靠本职一点点挣。";
}
