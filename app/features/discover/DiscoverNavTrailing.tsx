import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import styles from "./DiscoverNavTrailing.module.css";

/** Whose days are shown, and the way to another one. */
export const DiscoverNavTrailing = observer(({ name, onSwitch }: { name: string; onSwitch: () => unknown }) => (
  <div className={styles.trailing}>
    <span className={styles.name}>{name}</span>
    <button type="button" onClick={onSwitch}>
      {t("切换")}
    </button>
  </div>
));
