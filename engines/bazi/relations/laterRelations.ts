import type { SixtyCycle } from "#engines/kairal/index.ts";
import type { KnownPillars } from "../birth/fourPillars.ts";
import { type RelationTags, relationTags } from "./relationTags.ts";
import type { XipanRelationTip } from "./relationTips.ts";
import { XipanRelationUtil } from "./XipanRelationUtil.ts";

/** Places of pillars: 0 to 3 those of the birth, then the luck of a time and its year. */
const LUCK = 4;
const YEAR = 5;
const PLACES = "年月日时运";

/** A meeting of whole pillars. */
export interface Meeting {
  /** Whom a later pillar meets: 年, or 月时. */
  readonly name: string;
  /** 1 天克地冲, 2 天合地合. */
  readonly type: 1 | 2;
}

/** By their places. There are fewer where nobody knows the hour of the birth, or the luck. */
function placed(birth: KnownPillars, luck: SixtyCycle | undefined, year: SixtyCycle) {
  const pillars = new Map(birth.map((pillar, place) => [place, pillar.getName()]));
  if (luck) pillars.set(LUCK, luck.getName());
  return pillars.set(YEAR, year.getName());
}

/** How a later pillar meets those of the birth, and the luck of its time. A luck pillar itself meets the birth alone. */
export const meetingsOf = (birth: KnownPillars, pillar: SixtyCycle, luck?: SixtyCycle): Meeting[] =>
  meetingsIn(XipanRelationUtil.calculate(placed(birth, luck, pillar), YEAR));

/** The same for a year, with all else that it has to do with birth and luck, and then the luck with the birth. */
export function yearRelations(
  birth: KnownPillars,
  year: SixtyCycle,
  luck: SixtyCycle | undefined,
): { meetings: Meeting[]; tags: RelationTags } {
  const pillars = placed(birth, luck, year);
  const tips = XipanRelationUtil.calculate(pillars, YEAR);
  return {
    meetings: meetingsIn(tips),
    tags: relationTags([...tips, ...(luck ? luckTips(birth, luck, pillars) : [])], pillars),
  };
}

/** Ten years share their luck, and with it what that has to do with the birth. */
function luckTips(birth: KnownPillars, luck: SixtyCycle, pillars: ReadonlyMap<number, string>) {
  const known = tipsOfLuck.get(birth) ?? new Map<number, XipanRelationTip[]>();
  const tips = known.get(luck.index) ?? XipanRelationUtil.calculate(pillars, LUCK);
  tipsOfLuck.set(birth, known.set(luck.index, tips));
  return tips;
}
const tipsOfLuck = new WeakMap<KnownPillars, Map<number, XipanRelationTip[]>>();

const meetingsIn = (tips: readonly XipanRelationTip[]) =>
  ([1, 2] as const).flatMap((type): Meeting[] => {
    const places = tips.flatMap(({ kind, indices }) => (kind === type ? indices.slice(1) : []));
    return places.length > 0 ? [{ name: places.map((place) => PLACES.charAt(place)).join(""), type }] : [];
  });
