import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import styles from "./ArchiveBottomActionBar.module.css";

/** What is done with several births at once. */
export const ArchiveBottomActionBar = observer(function ArchiveBottomActionBar() {
  const open = (route: string) => () => void locator.get(Navigator).push(route);
  return (
    <footer className={styles.bar}>
      <button type="button" onClick={open("/composite")}>
        {t("八字合盘")}
      </button>
      <button type="button" onClick={open("/multi-pan")}>
        {t("多盘对比")}
      </button>
    </footer>
  );
});
