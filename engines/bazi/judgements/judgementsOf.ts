import { Element } from "#engines/kairal/index.ts";
import type { BirthChart } from "../birth/birthChart.ts";
import { elementOfGroup, groupOf } from "../chart/tenGodGroups.ts";
import { combinationOf } from "./combinationOf.ts";
import { type PatternRules, patternOf } from "./patternOf.ts";
import { ROLES, type Role, rolesOf } from "./rolesOf.ts";
import type { Standing } from "./Standing.ts";
import { type StrengthRules, strengthOf } from "./strengthOf.ts";
import { type Strength, sideOf } from "./strengths.ts";
import { tenGodWeights } from "./tenGodWeights.ts";

export interface JudgementRules extends StrengthRules {
  readonly geJuConfig: PatternRules;
}

/** What somebody judges otherwise than the rules. The five roles count only together, each with its own element. */
export type JudgementChoices = {
  readonly qiangRuo?: Strength | undefined;
  readonly geJu?: string | undefined;
  readonly shiShenZuHe?: string | undefined;
} & { readonly [Key in Role]?: string | undefined };

/**
 * Strength, pattern, roles and combination of ten gods, each built on those in force before it. A `default…` is what
 * the rules say without that one choice.
 */
export function judgementsOf(
  { pillars }: Pick<BirthChart, "pillars">,
  rules: JudgementRules,
  choices: JudgementChoices = {},
) {
  const judged = strengthOf(pillars, rules);
  const qiangRuo = choices.qiangRuo ?? judged.strength;
  const isOwnStrength = qiangRuo !== judged.strength;
  const standing: Standing = {
    pillars,
    weights: tenGodWeights(pillars),
    side: isOwnStrength ? sideOf(qiangRuo, judged.score) : judged.side,
    isSealLost: judged.lostSeal !== undefined,
  };
  const { pattern, reason: patternReason } = patternOf(standing, rules.geJuConfig);
  const geJu = choices.geJu ?? pattern;
  const { combination, reason: combinationReason } = combinationOf(standing);
  const shiShenZuHe = choices.shiShenZuHe ?? combination;

  const dayStem = pillars[2].getHeavenStem();
  const elements = rolesOf(standing, geJu).map((group) => elementOfGroup(dayStem, group));
  const ownElements = elementsIn(choices) ?? elements;
  const listOf = (playing: readonly Element[]) =>
    playing.map((element, i) => {
      const group = groupOf(dayStem, element);
      return { title: Object.values(ROLES)[i] as string, wuXing: element.getName(), desc: group, shiShen: group };
    });

  const strengthReason = isOwnStrength ? `自选为${qiangRuo}` : `${judged.reason}，为${qiangRuo}`;
  const xiJiReason = [`日主${dayStem}${dayStem.getElement()}，${strengthReason}`, judged.lostSeal]
    .filter(Boolean)
    .join("；");
  const told = (isOwn: boolean, reason: string) => (isOwn ? "自选。" : `${reason}。`);
  return {
    qiangRuo,
    defaultQiangRuo: judged.strength,
    geJu,
    defaultGeJu: pattern,
    xiJiList: listOf(ownElements),
    defaultXiJiList: listOf(elements),
    shiShenZuHe,
    defaultShiShenZuHe: combination,
    /** How much of the chart helps the day stem, in percent. */
    score: judged.score,
    /** Why each is as it is. */
    reasons: {
      xiJi: told(ownElements.join() !== elements.join(), `${xiJiReason}。取${elements[1]}为用`),
      geJu: told(geJu !== pattern, patternReason),
      shiShenZuHe: told(shiShenZuHe !== combination, combinationReason),
      /** 生于夏月，火不当印; nothing where the 印 counts. */
      lostSeal: judged.lostSeal,
      score: told(false, ["天干与地支本气，月令会局按局计", judged.lostSeal].filter(Boolean).join("；")),
    },
  };
}

/** The five elements in the order of their roles, if somebody has chosen them. */
function elementsIn(choices: JudgementChoices): Element[] | undefined {
  const names = (Object.keys(ROLES) as Role[]).map((role) => choices[role] ?? "");
  const isComplete = Element.names.every((name) => names.includes(name));
  return isComplete ? names.map((name) => Element.fromName(name)) : undefined;
}
