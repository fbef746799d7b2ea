/*
 * Picks the stars of a palace by school and display settings, and gives each the kind by which the
 * layout treats it. The three lists of the engine are filtered first and then joined as major,
 * soft, tough and misc, so the lesser ones stand last.
 */
import type { FunctionalPalace, FunctionalStar, StarName } from "#engines/zuvra/index.ts";
import type { ShownChart } from "../ShownChart.ts";

/** Who a star is to the eye: 主星, 吉星, 煞星, or one of the many others. */
export type StarKind = "major" | "soft" | "tough" | "misc";

interface PalaceStar {
  readonly star: FunctionalStar;
  readonly kind: StarKind;
}

const CHANG_QU_FU_BI: readonly StarName[] = ["文昌", "文曲", "左辅", "右弼"];
const XING_YAO_LUAN_XI: readonly StarName[] = ["天刑", "天姚", "红鸾", "天喜"];
const SANTAI_BAZUO: readonly StarName[] = ["三台", "八座", "恩光", "天贵"];

/** The stars that a palace shows, in their order. Only 三合 shows them all. */
export function visibleStarsFor(palace: FunctionalPalace, { school, display }: ShownChart): readonly PalaceStar[] {
  const { majorStars, minorStars, adjectiveStars } = palace;
  const isCompact = school !== "三合";
  // For 三合 this reads the setting of 飞星, without effect: both filters below look at it only in the
  // compact schools.
  const showsShensha = school === "四化" ? display.showSihuaShensha : display.showFeixingShensha;
  const minor = minorStars.filter(({ name }) => !isCompact || showsShensha || CHANG_QU_FU_BI.includes(name));
  // These count as soft. In 三合 they stay out here, since they may come with the misc ones and
  // would otherwise appear twice.
  const extra = adjectiveStars.filter(({ name }) => isCompact && showsShensha && XING_YAO_LUAN_XI.includes(name));
  // SANTAI_BAZUO shares no name with XING_YAO_LUAN_XI, so in 四化 no star comes in both groups.
  const others = {
    三合: display.showZayao ? adjectiveStars : [],
    飞星: [],
    四化: display.showSihuaSantaiBazuo ? adjectiveStars.filter(({ name }) => SANTAI_BAZUO.includes(name)) : [],
  }[school];
  const stars = (kind: StarKind, found: readonly FunctionalStar[]) => found.map((star) => ({ star, kind }));
  return [
    ...stars("major", majorStars),
    ...stars("soft", [...minor.filter(({ type }) => type !== "tough"), ...extra]),
    ...stars(
      "tough",
      minor.filter(({ type }) => type === "tough"),
    ),
    ...stars("misc", others),
  ];
}
