import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { AppImage } from "../AppImage.tsx";
import styles from "./SettingRow.module.css";

interface SettingLinkProps {
  label: string;
  /** What is chosen there now. */
  value?: string;
  onTap: () => unknown;
}

/** A row that leads to a page or sheet of its own. */
export const SettingLink = observer(function SettingLink({ label, value = text("设置"), onTap }: SettingLinkProps) {
  return (
    <button type="button" className={styles.row} onClick={onTap}>
      <b className={styles.label}>{t(label)}</b>
      <span className={styles.value}>{t(value)}</span>
      <AppImage src="assets/icons/right_icon.png" width={16} height={16} />
    </button>
  );
});
