import { t } from "#app/core/i18n/t.ts";
import type { XipanRelationTip } from "#engines/bazi/index.ts";
import { pillarPlaces } from "../grid/pillarPlaces.ts";

/** Tips about the same pillars, under their names. */
interface TipGroup {
  prefix: string;
  tips: readonly XipanRelationTip[];
}

/** Branches that need a third one to mean anything: 三合木, 会东方木局. */
const isUnion = ({ text }: XipanRelationTip) => /^(三合|会)/.test(text);

/** The other pillars that a tip is about. */
const othersOf = ({ indices }: XipanRelationTip): readonly number[] =>
  [...new Set(indices.slice(1))].sort((a, b) => a - b);

const namesOf = (places: readonly number[]) => places.map((place) => t(pillarPlaces[place] ?? "")).join("");

/** Unions first, then what concerns the same pillars side by side, last what a pillar has to do with itself. */
export function groupTips(tips: readonly XipanRelationTip[]): TipGroup[] {
  const groups = new Map<string, XipanRelationTip[]>();
  for (const tip of tips.filter((tip) => !isUnion(tip))) {
    const places = othersOf(tip).join();
    groups.set(places, [...(groups.get(places) ?? []), tip]);
  }
  const own = groups.get("");
  groups.delete("");
  return [
    ...tips.filter(isUnion).map((tip) => ({ prefix: namesOf(othersOf(tip)), tips: [tip] })),
    // Places are single digits, so their texts are in the order of the pillars.
    ...[...groups]
      .sort(([one], [other]) => (one < other ? -1 : 1))
      .map(([places, tips]) => ({ prefix: namesOf(places.split(",").map(Number)) + (tips[0]?.key && "："), tips })),
    ...(own ? [{ prefix: `${t("整柱")}：`, tips: own }] : []),
  ];
}
