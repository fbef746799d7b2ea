import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Tappable } from "#app/widgets/Tappable.tsx";
import { walkRadios } from "#app/widgets/walkRadios.ts";
import type { DaYunModel } from "#contract/analysis.ts";
import { LIU_NIAN, type LifeTime } from "#contract/notes.ts";
import styles from "./LuckYears.module.css";
import { yearLabel } from "./Period.ts";
import { SideLabel } from "./SideLabel.tsx";

interface LuckYearsProps {
  periods: readonly DaYunModel[];
  year: number;
  onSelect: (year: number) => void;
  onDoubleTap: ((time: LifeTime) => void) | undefined;
}

/** To the right the same year of the next period. */
const walk = walkRadios({ ArrowUp: -1, ArrowDown: 1, ArrowLeft: -10, ArrowRight: 10 });

/** Every year of a life, in a column for each period of luck. */
export const LuckYears = observer(function LuckYears({ periods, year, onSelect, onDoubleTap }: LuckYearsProps) {
  return (
    <div className={styles.periods} role="radiogroup" aria-label={t("流年")} onKeyDown={walk}>
      {periods.map(({ startYear, endYear, liuNianList }) => (
        <div key={startYear} className={styles.period}>
          <span className={styles.edge}>{yearLabel(startYear)}</span>
          {liuNianList.map(({ year: each, tianGan, diZhi }) => (
            <Tappable
              key={each}
              role="radio"
              className={styles.year}
              aria-checked={each === year}
              aria-label={`${t("@year年", { year: yearLabel(each) })} ${tianGan}${diZhi}`}
              tabIndex={each === year ? 0 : -1}
              onTap={() => onSelect(each)}
              onDoubleClick={
                onDoubleTap && (() => onDoubleTap({ yearType: LIU_NIAN, year: each, ganZhi: tianGan + diZhi }))
              }
            >
              {tianGan}
              {diZhi}
            </Tappable>
          ))}
          <span className={styles.edge}>{yearLabel(endYear)}</span>
        </div>
      ))}
    </div>
  );
});

/** What stands beside them. */
export const LuckYearsSide = observer(function LuckYearsSide() {
  return (
    <>
      <SideLabel>{t("始于")}</SideLabel>
      <div className={styles.side}>
        <span>{t("流年")}</span>
        <small>{t("小运")}</small>
      </div>
      <SideLabel>{t("止于")}</SideLabel>
    </>
  );
});
