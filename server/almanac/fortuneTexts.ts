import type { DiscoveryTagModel } from "#contract/almanac.ts";
import { type DayFortune, dayFortune } from "#engines/days/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { explain } from "../explain/explain.ts";
import { kindOfEncounter } from "../explain/explainEncounters.ts";
import { godsOf, type Tone } from "../explain/godsOf.ts";
import { happening } from "../explain/wordings.ts";
import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";
import type { WhoseDays } from "./whoseDays.ts";

/** What a day means for somebody, as every page says it. */
export function fortuneTexts(day: number, person: WhoseDays, script: Script) {
  const fortune = dayFortune(day, person);
  const pillar = SixtyCycle.ofDay(day);
  const [stem] = godsOf(pillar, person);
  const sentence = happening(pillar, stem, person.stage);
  return {
    score: String(fortune.score),
    cyScore: String(fortune.cyScore),
    qgScore: String(fortune.qgScore),
    syScore: String(fortune.syScore),
    yunShiAnalyze: inScript(script, (sentence && joint(fortune, stem.tone) + sentence) + fortune.yunShiAnalyze),
    tags: tagsOf(fortune, person, script),
  };
}

/** Leads over to a sentence that does not go with the score. */
function joint({ isGood, isHard }: DayFortune, tone: Tone): string {
  if (tone === "忌" && isGood) return "整体顺，只留意一处：";
  if (tone === "喜" && isHard) return "整体偏紧，有一处使得上劲：";
  return "";
}

/** What is special about the day, and the rule of the scores. Only adults read what it means for work and love. */
const tagsOf = ({ encounters, festival }: DayFortune, { stage }: WhoseDays, script: Script): DiscoveryTagModel[] =>
  [...encounters, ...(festival ? [festival] : []), "计分方法"].map((tag) => ({
    tag: inScript(script, tag),
    detail: explain(script, "dayTags", (stage && kindOfEncounter(tag)) ?? tag) ?? "",
  }));
