import { PATTERNS } from "#engines/bazi/index.ts";
import { cardsOf } from "../cards.ts";
import phrases from "../data/phrases.json" with { type: "json" };
import type { Person } from "../Person.ts";
import { selfStep } from "../reasons.ts";
import { namedIn, type Reading, type Readings, type Sentences, tellingFrom } from "../Talk.ts";
import { combination } from "./tenGods.ts";

const MEANS: Readonly<Record<string, string>> = phrases.patterns;
/** What people say instead. */
const CALLED: Readonly<Record<string, string>> = {
  羊刃格: "阳刃格",
  偏官格: "七杀格",
  印绶格: "正印格",
  曲直仁寿格: "曲直格",
};

/** No pattern of its own, but what people call several of them. */
const FOLLOWING = "从格";

/** What an answer about patterns is made of. */
interface Known {
  readonly own: string;
  /** The one that a question names. */
  readonly named: string | undefined;
  /** What a question names instead: 食神生财 */
  readonly combined: Sentences | undefined;
  readonly strengths: string;
}

/** Whether a pattern is that of the month's main stem, which strengths and weaknesses follow from, too. */
function isOfMainStem({ chart, judgements: { geJu } }: Person): boolean {
  const [, month, day] = chart.pillars;
  const god = day.getHeavenStem().getTenStar(month.getEarthBranch().getHideHeavenStemMain()).getName();
  const isOwn = god === "比肩" || god === "劫财";
  return isOwn ? geJu === "建禄格" || geJu === "阳刃格" : geJu === `${god}格`;
}

function strengthsOf(person: Person): string {
  const { heXinTeZhi, guanJianTiaoZhan } = cardsOf(person).shiYe;
  return isOfMainStem(person) ? `您的长处是${heXinTeZhi.join("、")}；要留意的是${guanJianTiaoZhan.join("、")}。` : "";
}

const toldFrom = tellingFrom<Known>((talk) => {
  const { person } = talk;
  const { geJu, reasons } = person.judgements;
  const [name = ""] = namedIn(talk, [...Object.keys(CALLED), ...PATTERNS, FOLLOWING]);
  return {
    known: {
      own: geJu,
      named: (CALLED[name] ?? name) || undefined,
      combined: combination(talk),
      strengths: strengthsOf(person),
    },
    steps: [selfStep(person), reasons.geJu],
    facts: [`格局：${geJu}，${reasons.geJu}`],
  };
});

const told = (sentencesOn: (known: Known) => Sentences): Reading =>
  toldFrom((known) => (known.named === FOLLOWING ? following : sentencesOn)(known));

const ownIn = ({ own }: Known) => `您是${own}：${MEANS[own]}。`;
const meaningOf = (pattern: string) => `${pattern}的人，${MEANS[pattern]}。`;

/** The pattern of a birth, or what is named. */
const explained = (known: Known): Sentences => {
  const { own, named, combined, strengths } = known;
  if (combined) return combined;
  if (!named) return [[`您是${own}：`, `${MEANS[own]}。`], strengths, "格局由出生的月份定，说的是您最常用的那股劲。"];
  return [
    meaningOf(named),
    named === own ? "您自己就是这一格。" : ownIn(known),
    "格局由出生的月份定，说的是一个人最常用的那股劲。",
  ];
};

export const pattern: Readings = {
  "": told(explained),
  是不是: told((known) => {
    const { own, named, strengths } = known;
    if (!named) return explained(known);
    return named === own
      ? [`是的，${ownIn(known)}`, strengths]
      : [`不是，${ownIn(known)}`, meaningOf(named), strengths];
  }),
  好不好: toldFrom((known) => {
    const { own, named = own, combined, strengths } = known;
    const isOther = named !== own && named !== FOLLOWING;
    const others = combined?.flat() ?? [isOther ? meaningOf(named) : "", ownIn(known), strengths];
    return ["格局只分类型，不分高低，用对了就是好。", ...others];
  }),
};

/** Whether a chart gives itself to what is strongest in it. */
function following({ own, strengths }: Known): Sentences {
  return own.startsWith("从") && own !== "从革格"
    ? [`是的，您是${own}。`, `${MEANS[own]}。`, strengths]
    : [`不是，您是${own}。`, "从格要日主一点依靠都没有才算，很少见；您的命盘里还有自己的根。", strengths];
}
