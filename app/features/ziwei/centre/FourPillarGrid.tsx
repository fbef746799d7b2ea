import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { getGanZhiColor, UNKNOWN_GREY } from "#app/core/theme/elementColors.ts";
import styles from "./FourPillarGrid.module.css";

const HOUR = 3;

/** The four pillars side by side, each character in the colour of its element; that of an unknown hour is grey. */
export const FourPillarGrid = observer(function FourPillarGrid({
  pillars,
  hourUnknown,
}: {
  pillars: readonly string[];
  hourUnknown: 1 | undefined;
}) {
  const colorOf = (sign: string, place: number) =>
    hourUnknown && place === HOUR ? UNKNOWN_GREY : getGanZhiColor(sign);
  return (
    <div className={styles.pillars}>
      {pillars.map((pillar, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: year, month, day and hour
        <span key={place}>
          {Array.from(pillar, (sign) => (
            <span key={sign} style={{ color: colorOf(sign, place) }}>
              {t(sign)}
            </span>
          ))}
        </span>
      ))}
    </div>
  );
});
