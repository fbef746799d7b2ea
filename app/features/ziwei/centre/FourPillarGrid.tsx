import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import styles from "./FourPillarGrid.module.css";

/** The four pillars side by side, each character in the colour of its element. */
export const FourPillarGrid = observer(function FourPillarGrid({ pillars }: { pillars: readonly string[] }) {
  return (
    <div className={styles.pillars}>
      {pillars.map((pillar, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: year, month, day and hour
        <span key={place}>
          {Array.from(pillar, (sign) => (
            <span key={sign} style={{ color: getGanZhiColor(sign) }}>
              {t(sign)}
            </span>
          ))}
        </span>
      ))}
    </div>
  );
});
