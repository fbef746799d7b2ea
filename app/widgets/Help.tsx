import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import styles from "./Help.module.css";
import { Icon } from "./Icon.tsx";

/** Explains what stands beside it. */
export const Help = observer(function Help({ label, onTap }: { label: string; onTap: () => void }) {
  return (
    <button type="button" className={styles.help} aria-label={t("@name说明", { name: label })} onClick={onTap}>
      <Icon name="question" size={16} />
    </button>
  );
});
