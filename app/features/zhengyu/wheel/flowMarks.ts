import { t } from "#app/core/i18n/t.ts";
import { polar } from "#app/widgets/drawing/geometry.ts";
import { BRANCHES, type Branch } from "#engines/zhengyu/index.ts";
import { branchAngle } from "./angles.ts";
import { type Mark, write } from "./Mark.ts";
import { isAlive, type ShownWheel } from "./ShownWheel.ts";

/** 流年限宫: the palace of the later year at the rim, and over the palaces the months that rule them. */
export function flowMarksOf(shown: ShownWheel): Mark[] {
  const { chart, flow, settings } = shown;
  const { 流年限宫, 显示全年流月 } = settings.xianshi;
  if (!流年限宫) return [];
  const branchOf = (pillar: (typeof flow.pillars)[number] | undefined) => pillar?.getEarthBranch().getName() as Branch;
  const rim = (text: string, angle: number) =>
    write(text, polar(angle, 496), 20, "textPrimary", { weight: 700, turn: angle + 90 });
  const year = rim(t("太岁"), branchAngle(shown, branchOf(flow.pillars[0])) + 7.5);
  if (!显示全年流月 || !isAlive(shown)) return [year];
  // The month of the birth rules the small limit, and later months follow against the branches.
  const first = BRANCHES.indexOf(flow.smallLimit) + BRANCHES.indexOf(branchOf(chart.pillars[1]));
  const months = BRANCHES.filter((month) => month !== branchOf(flow.pillars[1])).map((month) => {
    const palace = BRANCHES[(first - BRANCHES.indexOf(month) + 12) % 12] as Branch;
    return rim(month, branchAngle(shown, palace) + 15);
  });
  return [year, ...months];
}
