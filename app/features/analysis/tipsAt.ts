import { LUCK } from "#app/charts/fourPillars/grid/pillarPlaces.ts";
import { type XipanRelationTip, XipanRelationUtil } from "#engines/bazi/index.ts";
import { remembered } from "#engines/remembered.ts";

const tipsOfLast = remembered((names: string): readonly XipanRelationTip[] => {
  const pillars = names.split(" ");
  return XipanRelationUtil.calculate(new Map(pillars.entries()), pillars.length - 1);
});

/** What the pillar at a place has to do with the birth and its luck. Equal pillars have the very same tips. */
export const tipsAt = (pillars: readonly string[], place: number) =>
  tipsOfLast(
    pillars
      .slice(0, place + 1)
      .map((pillar, other) => (other <= LUCK || other === place ? pillar : ""))
      .join(" "),
  );
