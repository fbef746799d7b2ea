import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { AppRadio } from "#app/widgets/choices/AppRadio.tsx";
import { Tappable } from "#app/widgets/Tappable.tsx";
import { SCHOOLS, type ZiweiSchool } from "./ShownChart.ts";
import styles from "./ZiweiSchoolSwitch.module.css";

interface ZiweiSchoolSwitchProps {
  school: ZiweiSchool;
  /** Without it the switch only shows the school. */
  onSelected?: (school: ZiweiSchool) => void;
  onNoteTap?: () => void;
  /** Nobody keeps notes about somebody else's record. */
  hasNotes?: boolean;
}

/** Chooses how the chart is drawn, and leads to its notes. */
export const ZiweiSchoolSwitch = observer(function ZiweiSchoolSwitch({
  school,
  onSelected,
  onNoteTap,
  hasNotes = true,
}: ZiweiSchoolSwitchProps) {
  return (
    <div className={styles.bar}>
      <AppRadio
        value={school}
        options={SCHOOLS.map((value) => ({ value, label: t(value) }))}
        onChanged={({ value }) => onSelected?.(value as ZiweiSchool)}
        disabled={!onSelected}
        backgroundColor="var(--ziweiSchoolSwitchUnselectedBg)"
        selectedBackgroundColor="var(--ziweiSchoolSwitchSelectedBg)"
        selectedTextColor="var(--ziweiSchoolSwitchSelectedText)"
        unselectedTextColor="var(--ziweiSchoolSwitchUnselectedText)"
      />
      {hasNotes && (
        <Tappable className={styles.note} onTap={onNoteTap}>
          {t("笔记")}
        </Tappable>
      )}
    </div>
  );
});
