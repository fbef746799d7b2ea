import { BRANCHES, STEMS } from "../chart/pillarNames.ts";
import { relationTips, type XipanRelationTip } from "./relationTips.ts";

/** Places: 0 to 3 the pillars of the birth, 4 the decade of luck, 5 to 9 the year to the minute that flow by. */
const DECADE = 4;
const MINUTE = 9;

const isValid = (pillar: string) =>
  pillar.length === 2 && STEMS.includes(pillar.charAt(0)) && BRANCHES.includes(pillar.charAt(1));

const normalize = (text: string) => text.replaceAll("醜", "丑");

export const XipanRelationUtil = {
  isValid,
  normalize,

  /** What the selected pillar of a later time has to do with those of the birth and the decade, by their places. */
  calculate(pillars: ReadonlyMap<number, string>, active: number): XipanRelationTip[] {
    if (!(active >= DECADE && active <= MINUTE)) return [];
    const compared = [...pillars]
      .map(([place, pillar]) => [place, normalize(pillar)] as const)
      .filter(([place, pillar]) => isValid(pillar) && ((place >= 0 && place <= DECADE) || place === active));
    return relationTips(new Map(compared), active);
  },
};
