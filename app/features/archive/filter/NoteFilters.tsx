/*
 * Shows one section for the five element roles and five for the note lists, all writing into the
 * filter of the same search. The note options come from the dictionary of the panel state, which
 * is filled after the panel opens, so those sections appear once their list is there. A role opens
 * a sheet instead, and its answer is toggled into the list kept for that role.
 */
import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import type { ArchiveSearch } from "../ArchiveSearch.ts";
import { ChoiceSection } from "./ChoiceSection.tsx";
import type { FilterPanelState } from "./FilterPanelState.ts";
import { choicesIn, withToggled, withValues } from "./FilterParams.ts";
import { FilterSection } from "./FilterSection.tsx";
import { SlotNames, Slots } from "./Slots.tsx";
import { ELEMENTS } from "./seasonStates.ts";
import { showOptionSheet } from "./showOptionSheet.tsx";

interface NoteFiltersProps {
  search: ArchiveSearch;
  panel: FilterPanelState;
}

/** Filters by what is judged and noted of somebody. */
export const NoteFilters = observer(function NoteFilters({ search, panel }: NoteFiltersProps) {
  // Each list is undefined until the dictionary has loaded, and a section without options draws
  // nothing. Reading it inside the observer makes the sections appear when it arrives.
  const { geju, occupa, educa, wealth, marriage } = panel.dictionary;
  // Only the sections given `more` fold down to six options; the others show their full list from
  // the start.
  return (
    <>
      <Roles search={search} />
      <ChoiceSection
        search={search}
        title={t("格局")}
        filter="geJu"
        options={geju}
        more={[t("展开其它格局"), t("收起其它格局")]}
      />
      <ChoiceSection
        search={search}
        title={t("职业")}
        filter="occupa"
        options={occupa}
        more={[t("展开其它职业"), t("收起其它职业")]}
      />
      <ChoiceSection search={search} title={t("学历")} filter="educa" options={educa} />
      <ChoiceSection search={search} title={t("财富")} filter="wealth" options={wealth} columns={2} />
      <ChoiceSection search={search} title={t("婚姻")} filter="marriage" options={marriage} />
    </>
  );
});

/**
 * The keys are filter keys as well, and their order sets the columns of both the names and the
 * slots below them.
 */
const ROLES = { xi: text("喜"), xiang: text("用"), xian: text("闲"), chou: text("仇"), ji: text("忌") };

/** Which elements may play each role. */
const Roles = observer(function RoleFilter({ search }: { search: ArchiveSearch }) {
  const slotOf = ([key, name]: [string, string]) => {
    const role = key as keyof typeof ROLES;
    // Serves the marks in the sheet and the text of the slot; the write below reads the filter
    // again, since it may have changed while the sheet was open.
    const chosen = choicesIn(search.filter, role);
    const onTap = async () => {
      const title = t("选择@label", { label: t(name) });
      const element = await showOptionSheet({ title, groups: [{ options: ELEMENTS, columns: 5 }], chosen });
      // Undefined means that the sheet was closed without an answer, unlike an empty text, which
      // clears the role.
      if (element === undefined) return;
      // With "金,木" chosen, a tap on 木 leaves "金", and a tap on 水 gives "金,木,水".
      search.setFilter(element ? withToggled(search.filter, role, element) : withValues(search.filter, { [role]: "" }));
    };
    return { key, name: t(name), value: chosen.join("、"), onTap };
  };
  return (
    <FilterSection title={t("喜用闲仇忌")} isNamed={false}>
      <SlotNames names={Object.values(ROLES).map((name) => t(name))} />
      <Slots slots={Object.entries(ROLES).map(slotOf)} />
    </FilterSection>
  );
});
