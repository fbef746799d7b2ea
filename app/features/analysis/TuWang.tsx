import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { getNaYinWx, getWxColor } from "#app/core/theme/elementColors.ts";
import styles from "./TuWang.module.css";

/** How strong each element is in the season of the birth, as 火旺. */
export const TuWang = observer(function TuWang({ states }: { states: readonly string[] }) {
  if (!states.length) return null;
  return (
    <ul className={styles.card} aria-label={t("五行旺衰")}>
      {states.map((state) => (
        <li key={state} style={{ color: getWxColor(getNaYinWx(state)) }}>
          {t(state)}
        </li>
      ))}
    </ul>
  );
});
