import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import type { ArchivePageState } from "../ArchivePageState.ts";
import { ChoiceSection } from "./ChoiceSection.tsx";
import type { FilterPanelState } from "./FilterPanelState.ts";
import { choicesIn, withToggled, withValues } from "./FilterParams.ts";
import { FilterSection } from "./FilterSection.tsx";
import { SlotNames, Slots } from "./Slots.tsx";
import { ELEMENTS } from "./seasonStates.ts";
import { showOptionSheet } from "./showOptionSheet.tsx";

interface NoteFiltersProps {
  page: ArchivePageState;
  panel: FilterPanelState;
}

/** Filters by what is judged and noted of somebody. */
export const NoteFilters = observer(function NoteFilters({ page, panel }: NoteFiltersProps) {
  const { geju, occupa, educa, wealth, marriage } = panel.dictionary;
  return (
    <>
      <Roles page={page} />
      <ChoiceSection
        page={page}
        title={t("格局")}
        filter="geJu"
        options={geju}
        more={[t("展开其它格局"), t("收起其它格局")]}
      />
      <ChoiceSection
        page={page}
        title={t("职业")}
        filter="occupa"
        options={occupa}
        more={[t("展开其它职业"), t("收起其它职业")]}
      />
      <ChoiceSection page={page} title={t("学历")} filter="educa" options={educa} />
      <ChoiceSection page={page} title={t("财富")} filter="wealth" options={wealth} columns={2} />
      <ChoiceSection page={page} title={t("婚姻")} filter="marriage" options={marriage} />
    </>
  );
});

const ROLES = { xi: text("喜"), xiang: text("用"), xian: text("闲"), chou: text("仇"), ji: text("忌") };

/** Which elements may play each role. */
const Roles = observer(function RoleFilter({ page }: { page: ArchivePageState }) {
  const slotOf = ([key, name]: [string, string]) => {
    const role = key as keyof typeof ROLES;
    const chosen = choicesIn(page.filter, role);
    const onTap = async () => {
      const title = t("选择@label", { label: t(name) });
      const element = await showOptionSheet({ title, groups: [{ options: ELEMENTS, columns: 5 }], chosen });
      if (element === undefined) return;
      page.setFilter(element ? withToggled(page.filter, role, element) : withValues(page.filter, { [role]: "" }));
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
