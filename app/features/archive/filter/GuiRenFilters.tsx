/*
 * Offers the two halves of the helper search: the person it is for and the kind of helper. Both
 * are read from the panel state and changed through it, and the state decides when they reach the
 * search filter. While the member has no birth, a button to add one takes the place of the person
 * field.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { FieldButton } from "./FieldButton.tsx";
import { type FilterPanelState, HELPERS } from "./FilterPanelState.ts";
import { FilterSection } from "./FilterSection.tsx";
import styles from "./GuiRenFilters.module.css";
import { OptionGrid } from "./OptionGrid.tsx";
import { showPersonSheet } from "./showPersonSheet.tsx";

/** Looks for those who help somebody. */
export const GuiRenFilters = observer(function GuiRenFilters({ panel }: { panel: FilterPanelState }) {
  const { person, helper, hasNobody } = panel;
  // An empty text makes the field show its hint, so a person without a name needs a text of its
  // own to count as chosen.
  const name = person ? person.name || t("未命名") : "";
  const choose = async () => {
    const chosen = await showPersonSheet(person?.id ?? "");
    // Closing the sheet without a choice yields nothing, and the person stays as before.
    if (chosen) panel.choosePerson(chosen);
  };
  // The grid works with names and the state with codes: helper "2" marks the name whose code is
  // "2", and an empty helper matches none.
  return (
    <>
      <FilterSection title={t("为谁筛选贵人")}>
        {hasNobody ? (
          <button type="button" className={styles.add} onClick={() => panel.addBirth()}>
            {t("暂无档案，请点击新增")}
          </button>
        ) : (
          <FieldButton name="archiveId" value={name} hint={t("请选择")} onTap={choose} />
        )}
      </FilterSection>
      <FilterSection title={t("贵人类型")}>
        <OptionGrid
          options={Object.keys(HELPERS)}
          columns={3}
          chosen={Object.keys(HELPERS).filter((name) => HELPERS[name] === helper)}
          onTap={(name) => panel.chooseHelper(HELPERS[name] ?? "")}
        />
        <p className={styles.rule}>{t("按双方日干：同我者为合作，克我者为领导，我生者为下属，我克者为财富")}</p>
      </FilterSection>
    </>
  );
});
