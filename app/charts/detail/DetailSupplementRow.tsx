import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import styles from "./DetailSupplementRow.module.css";

interface DetailSupplementRowProps {
  label: string;
  /** As the member wrote it. */
  value: string;
  valueBold?: boolean;
  placeholder?: string;
  onTap: () => unknown;
}

/** A row with what a member adds to a chart. */
export const DetailSupplementRow = observer(function DetailSupplementRow({
  label,
  value,
  valueBold = false,
  placeholder = text("请输入"),
  onTap,
}: DetailSupplementRowProps) {
  return (
    <button type="button" className={styles.row} onClick={onTap}>
      <b>{t(label)}</b>
      <span className={styles.value} data-empty={!value} data-bold={valueBold}>
        {value || t(placeholder)}
      </span>
      <AppImage src="assets/icons/right_icon.png" width={16} height={16} />
    </button>
  );
});
