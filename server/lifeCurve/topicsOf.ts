import type { KxianData } from "#contract/lifeCurve.ts";
import { elementOfGroup, type Judged, type Luck, stageAt, type TenGodGroup } from "#engines/bazi/index.ts";
import type { Charted } from "../bazi/readChart.ts";
import { trendsOf } from "../bazi/trends.ts";
import { paragraphsOf } from "../explain/paragraphsOf.ts";
import type { Script } from "../script/scriptOf.ts";
import { inScript } from "../script/toTraditional.ts";

/**
 * What the chart says of work, wealth and love, each with the years that speak for or against it. Only adults are
 * advised.
 */
export function topicsOf(
  person: Charted,
  luck: Luck,
  xiJiList: Judged["xiJiList"],
  now: number,
  script: Script,
): Pick<KxianData, "shiYe" | "caiYun" | "qingGan"> {
  const { shiYeTrend, caiYunTrend, ganQingTrend } = trendsOf(person, luck, xiJiList, now, script);
  const day = person.chart.pillars[2].getHeavenStem();
  const textOn = (group: TenGodGroup, type: string, topic: string, { goodYearList, badYearList }: Years) => {
    const element = elementOfGroup(day, group).getName();
    const role = xiJiList.find(({ wuXing }) => wuXing === element)?.title ?? "";
    const sentence = stageAt(now, person.chart)
      ? `为命局${role}。`
      : paragraphsOf("hans", type, topic + role)?.join("");
    const years = [
      goodYearList.length > 0 && `较顺的年份：${goodYearList.join("、")}。`,
      badYearList.length > 0 && `宜缓的年份：${badYearList.join("、")}。`,
    ];
    return inScript(script, [`${group}属${element}，${sentence}`, ...years].filter(Boolean).join(""));
  };
  return {
    shiYe: textOn("官杀", "lifeCurve", "事业", shiYeTrend),
    caiYun: textOn("财星", "trends", "", caiYunTrend),
    qingGan: textOn(person.gender === 1 ? "官杀" : "财星", "lifeCurve", "情感", ganQingTrend),
  };
}

interface Years {
  readonly goodYearList: readonly string[];
  readonly badYearList: readonly string[];
}
