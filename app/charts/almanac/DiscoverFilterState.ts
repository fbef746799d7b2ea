import { type DiscoverRelationPillar, NEVER_JI } from "#engines/days/index.ts";

type DiscoverFilterTab = "lifeYiJi" | "ganZhi" | "ganZhiRelation";
/** Whether 宜 and 忌 follow from a birth's chart or from the traditional almanac. */
export const BASES = ["baziChart", "traditionalAlmanac"] as const;
export type DiscoverYiJiBasis = (typeof BASES)[number];
type DiscoverYiJiFilterType = "yi" | "ji";

/** Which days the calendar marks. A day must suit every kind of choice that was made. */
export interface DiscoverFilterState {
  /** The tab on which the choices were made last. */
  readonly activeTab: DiscoverFilterTab;
  readonly yiJiBasis: DiscoverYiJiBasis;
  /** Whether the activities are sought in 宜 or in 忌. */
  readonly yiJiType: DiscoverYiJiFilterType;
  readonly selectedActivities: readonly string[];
  readonly selectedGan: readonly string[];
  readonly selectedZhi: readonly string[];
  /** Which pillar of the day is compared with the same one of the birth. */
  readonly relationPillar: DiscoverRelationPillar;
  readonly selectedRelationTypes: readonly string[];
}

const nothing = { selectedActivities: [], selectedGan: [], selectedZhi: [], selectedRelationTypes: [] };

export const noFilter: DiscoverFilterState = {
  activeTab: "lifeYiJi",
  yiJiBasis: "traditionalAlmanac",
  yiJiType: "yi",
  relationPillar: "day",
  ...nothing,
};

export const activeTags = (filter: DiscoverFilterState): readonly string[] => [
  ...filter.selectedActivities,
  ...filter.selectedGan,
  ...filter.selectedZhi,
  ...filter.selectedRelationTypes,
];

export const hasActiveFilter = (filter: DiscoverFilterState) => activeTags(filter).length > 0;

export const clearFilters = (filter: DiscoverFilterState): DiscoverFilterState => ({
  ...filter,
  ...nothing,
  relationPillar: noFilter.relationPillar,
});

/** The two bases have different activities. */
export const withBasis = (filter: DiscoverFilterState, yiJiBasis: DiscoverYiJiBasis): DiscoverFilterState =>
  yiJiBasis === filter.yiJiBasis ? filter : { ...filter, yiJiBasis, selectedActivities: [] };

/** What no day has in one of its lists. */
const NEVER: Readonly<Record<DiscoverYiJiFilterType, readonly string[]>> = {
  yi: ["诸事不宜"],
  ji: ["馀事勿取", ...NEVER_JI],
};

export const canSeek = (activity: string, yiJiType: DiscoverYiJiFilterType) => !NEVER[yiJiType].includes(activity);

export const withType = (filter: DiscoverFilterState, yiJiType: DiscoverYiJiFilterType): DiscoverFilterState => ({
  ...filter,
  yiJiType,
  selectedActivities: filter.selectedActivities.filter((activity) => canSeek(activity, yiJiType)),
});

type Choices = keyof typeof nothing;

const without = (choices: readonly string[], choice: string) => choices.filter((each) => each !== choice);

/**
 * Takes a choice, or takes it back. Activities, pillars and relations exclude one another; of the activities there is
 * one at a time.
 */
export function toggleChoice(filter: DiscoverFilterState, kind: Choices, choice: string): DiscoverFilterState {
  const old = filter[kind];
  const chosen = old.includes(choice)
    ? without(old, choice)
    : kind === "selectedActivities"
      ? [choice]
      : [...old, choice];
  const { selectedGan, selectedZhi } = filter;
  const isPillar = kind === "selectedGan" || kind === "selectedZhi";
  return { ...filter, ...nothing, ...(isPillar && { selectedGan, selectedZhi }), [kind]: chosen };
}

export const removeTag = (filter: DiscoverFilterState, tag: string): DiscoverFilterState => ({
  ...filter,
  selectedActivities: without(filter.selectedActivities, tag),
  selectedGan: without(filter.selectedGan, tag),
  selectedZhi: without(filter.selectedZhi, tag),
  selectedRelationTypes: without(filter.selectedRelationTypes, tag),
});
