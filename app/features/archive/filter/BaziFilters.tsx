/*
 * Lays out the sections that narrow a search by group, gender, chart and region. They keep no
 * state of their own: each reads its value from `search.filter`, and a choice made here goes back
 * through `search.setFilter`, which stores a new filter object and asks for the first page again.
 * Group, element and region wait for a sheet or dialog first, and closing it without an answer
 * changes nothing.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { showCityPickerDialog } from "#app/records/cityPicker/showCityPickerDialog.tsx";
import { genders } from "#app/records/form/genders.ts";
import { groupName } from "#app/records/groupName.ts";
import { ALL } from "#contract/groups.ts";
import { shenshaNames } from "#contract/settings/shenshaNames.ts";
import type { ArchiveSearch } from "../ArchiveSearch.ts";
import { ChoiceSection } from "./ChoiceSection.tsx";
import { FieldButton } from "./FieldButton.tsx";
import { withValues } from "./FilterParams.ts";
import { FilterSection } from "./FilterSection.tsx";
import { GanZhiFilter } from "./GanZhiFilter.tsx";
import { OptionGrid } from "./OptionGrid.tsx";
import { PillarFilter } from "./PillarFilter.tsx";
import { SlotNames, Slots } from "./Slots.tsx";
import { ELEMENTS, elementsBySeason, SEASON_STATES, type SeasonState } from "./seasonStates.ts";
import { showGroupSheet } from "./showGroupSheet.tsx";
import { showOptionSheet } from "./showOptionSheet.tsx";

/** Filters by who somebody is and by the chart. */
export const BaziFilters = observer(function BaziFilters({ search }: { search: ArchiveSearch }) {
  return (
    <>
      {/* Famous people are in none. */}
      {search.library !== "2" && <Group search={search} />}
      <Gender search={search} />
      <PillarFilter search={search} />
      <GanZhiFilter search={search} />
      <Elements search={search} />
      <ChoiceSection
        search={search}
        title={t("神煞")}
        filter="shensha"
        options={Object.values(shenshaNames)}
        more={[t("展开其它神煞"), t("收起其它神煞")]}
      />
      <Region search={search} />
    </>
  );
});

const Group = observer(function GroupFilter({ search }: { search: ArchiveSearch }) {
  const { groups, filter } = search;
  // A `tagId` that is unset or not among the loaded groups shows as `ALL`, so the button has a
  // name even before the groups arrive.
  const chosen = groups.find(({ id }) => id === filter.tagId) ?? ALL;
  const choose = async () => {
    const tagId = await showGroupSheet(groups, filter.tagId ?? "");
    // Only `undefined` means that nothing was chosen, since an empty `tagId` is a value too.
    // `search.filter` is read again here because it may have been replaced while the sheet was
    // open.
    if (tagId !== undefined) search.setFilter(withValues(search.filter, { tagId }));
  };
  return (
    <FilterSection title={t("分组")}>
      <FieldButton name="tagId" value={groupName(chosen)} onTap={choose} />
    </FilterSection>
  );
});

/** Their places are their codes. */
const GENDERS: readonly string[] = genders.map(([, name]) => name);

const Gender = observer(function GenderFilter({ search }: { search: ArchiveSearch }) {
  const { gender = "" } = search.filter;
  const choose = (option: string) => {
    // The code is the place in `GENDERS` as text. Tapping the first option gives "0", and tapping
    // it again finds "0" already set and stores "", which marks no option.
    const tapped = String(GENDERS.indexOf(option));
    search.setFilter(withValues(search.filter, { gender: tapped === gender ? "" : tapped }));
  };
  return (
    <FilterSection title={t("性别")}>
      <OptionGrid
        options={GENDERS}
        columns={2}
        chosen={GENDERS.filter((_, code) => gender === String(code))}
        onTap={choose}
      />
    </FilterSection>
  );
});

const Elements = observer(function ElementFilter({ search }: { search: ArchiveSearch }) {
  // One character for each season state, in the order of `SEASON_STATES`.
  const elements = search.filter.wxxqs ?? "";
  const choose = async (state: SeasonState, chosen: string) => {
    const groups = [{ options: ELEMENTS, columns: 5 }];
    const element = await showOptionSheet({ title: t("选择@label", { label: state }), groups, chosen: [chosen] });
    if (element === undefined) return;
    // One element settles the whole string, so a choice in one slot refills the others too. An
    // empty answer skips `elementsBySeason` and empties all the slots.
    search.setFilter(withValues(search.filter, { wxxqs: element && elementsBySeason(state, element) }));
  };
  return (
    <FilterSection title={t("五行旺衰")} isNamed={false}>
      <SlotNames names={SEASON_STATES} />
      <Slots
        slots={SEASON_STATES.map((state, place) => {
          // Place 2 reads the third character; with nothing chosen `charAt` gives "", not
          // `undefined`.
          const value = elements.charAt(place);
          return { key: state, name: state, value, onTap: () => choose(state, value) };
        })}
      />
    </FilterSection>
  );
});

const Region = observer(function RegionFilter({ search }: { search: ArchiveSearch }) {
  const { regionAddress = "", countryCode = "", provCode = "", cityCode = "", areaCode = "" } = search.filter;
  const choose = async () => {
    const codes = { countryCode, provCode, cityCode, areaCode };
    const place = await showCityPickerDialog({ initialAddress: regionAddress, ...codes });
    if (!place) return;
    // `countryType` is taken out because whatever stands in the filter is spread into the search
    // request.
    const { address, countryType, ...found } = place;
    search.setFilter(withValues(search.filter, { regionAddress: address, ...found }));
  };
  return (
    <FilterSection title={t("地区")}>
      <FieldButton name="region" value={regionAddress} hint={t("请选择地区")} onTap={choose} />
    </FilterSection>
  );
});
