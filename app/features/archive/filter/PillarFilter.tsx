/*
 * Offers eight slots, a stem and a branch for each of the four pillars, and keeps one value per
 * slot in the search filter. Both rows are built by the same function, which picks the options by
 * the name of the key. A tap opens a sheet, and its answer replaces what the slot held.
 */
import { observer } from "mobx-react-lite";
import { birthPlaces } from "#app/charts/fourPillars/grid/pillarPlaces.ts";
import { t, text } from "#app/core/i18n/t.ts";
import { EarthBranch, HeavenStem, TenStar } from "#engines/kairal/index.ts";
import type { ArchiveSearch } from "../ArchiveSearch.ts";
import { withValues } from "./FilterParams.ts";
import { FilterSection } from "./FilterSection.tsx";
import { SlotNames, Slots } from "./Slots.tsx";
import { showOptionSheet } from "./showOptionSheet.tsx";

/**
 * The order is that of the columns: the names above are matched to the slots by position alone.
 * The branches below must keep the same order.
 */
const STEMS = [
  { key: "nianGan", title: text("选择年干") },
  { key: "yueGan", title: text("选择月干") },
  { key: "riGan", title: text("选择日干") },
  { key: "shiGan", title: text("选择时干") },
] as const;
const BRANCHES = [
  { key: "nianZhi", title: text("选择年支") },
  { key: "yueZhi", title: text("选择月支") },
  { key: "riZhi", title: text("选择日支") },
  { key: "shiZhi", title: text("选择时支") },
] as const;

const stems = { heading: text("天干"), options: HeavenStem.names, columns: 5 };
const branches = { heading: text("地支"), options: EarthBranch.names, columns: 6 };
const gods = { heading: text("十神"), options: TenStar.names, columns: 5 };

/** Each place of a chart can be asked for by its character or by its ten god. */
export const PillarFilter = observer(function PillarFilter({ search }: { search: ArchiveSearch }) {
  const slotOf = ({ key, title }: (typeof STEMS)[number] | (typeof BRANCHES)[number]) => {
    const value = search.filter[key] ?? "";
    // The ending of the key decides: "yueGan" gets the stems, "yueZhi" the branches.
    const characters = key.endsWith("Gan") ? stems : branches;
    const onTap = async () => {
      // The day stem is the one from which the ten gods are read.
      const groups = key === "riGan" ? [characters] : [characters, gods];
      // A character and a ten god share the one key of the slot, so choosing either replaces the
      // other.
      const chosen = await showOptionSheet({ title: t(title), groups, chosen: [value] });
      // An empty text from the sheet goes through and removes the key, while undefined, from a
      // sheet closed without an answer, changes nothing.
      if (chosen !== undefined) search.setFilter(withValues(search.filter, { [key]: chosen }));
    };
    // Translated for display only; the filter keeps the value as the sheet gave it.
    return { key, name: t(title), value: t(value), onTap };
  };
  return (
    <FilterSection title={t("四柱")}>
      <SlotNames names={birthPlaces.map((name) => t(name))} />
      <Slots slots={STEMS.map(slotOf)} />
      <Slots slots={BRANCHES.map(slotOf)} />
    </FilterSection>
  );
});
