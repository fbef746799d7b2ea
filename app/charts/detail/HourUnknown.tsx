import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import styles from "./HourUnknown.module.css";

/** Stands above whatever is charted for noon because nobody knows the hour. */
export const HourUnknown = observer(function HourUnknown() {
  return <p className={styles.line}>{t("时辰不详，按正午排盘")}</p>;
});
