import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { InPicture, Tappable } from "#app/widgets/Tappable.tsx";
import styles from "./NoteRow.module.css";

interface NoteRowProps {
  label: string;
  /** As it is shown; without one the label stands alone. */
  value: string | undefined;
  isTyped?: boolean;
  onTap?: () => unknown;
}

/** One thing that is known of a person, and the way to change it. */
export const NoteRow = observer(function NoteRow({ label, value, isTyped = false, onTap }: NoteRowProps) {
  const isInPicture = useContext(InPicture);
  return (
    <Tappable className={styles.row} onTap={onTap && (() => void onTap())}>
      <b className={styles.label}>{t(label)}</b>
      {value !== undefined && (
        <span className={styles.value} data-empty={!value} data-typed={isTyped}>
          {isTyped ? value || t("请输入") : t(value || "请选择")}
        </span>
      )}
      {!isInPicture && <AppImage src="assets/icons/right_icon.png" width={13} height={13} />}
    </Tappable>
  );
});
