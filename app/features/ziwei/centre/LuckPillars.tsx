import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { ZiweiBaziDecadalItemVM } from "#engines/zuvra/index.ts";
import styles from "./LuckPillars.module.css";

/** The ten-year periods of the four pillars, each with the age and the year in which it begins. */
export const LuckPillars = observer(function LuckPillars({ items }: { items: readonly ZiweiBaziDecadalItemVM[] }) {
  return (
    <div className={styles.periods}>
      {items.map(({ ganZhi, startAge, startYear }, place) => (
        <div key={startYear} className={styles.period}>
          <span className={styles.pillar}>{Array.from(ganZhi, (sign) => t(sign)).join("")}</span>
          <span>{`${startAge}${place < items.length - 1 ? t("岁") : t("虚岁")}`}</span>
          <span>{startYear}</span>
        </div>
      ))}
    </div>
  );
});
