import { observer } from "mobx-react-lite";
import type { Period } from "#app/charts/fourPillars/luck/Period.ts";
import { PillarLines } from "#app/charts/fourPillars/luck/PillarLines.tsx";
import { t } from "#app/core/i18n/t.ts";
import styles from "./SamplePeriods.module.css";

interface PeriodsProps {
  periods: readonly Period[];
}

/** Neighbouring periods of luck, as they stand below the pillars. */
export const SamplePeriods = observer(function SamplePeriods({ periods }: PeriodsProps) {
  return (
    <div className={styles.periods}>
      {periods.map(({ label, ...pillar }) => (
        <span key={label} className={styles.period}>
          <small>{t(label)}</small>
          <PillarLines {...pillar} />
        </span>
      ))}
    </div>
  );
});

/** 星运: the growth stage of the day stem in each of them. */
export const SampleStages = observer(function SampleStages({ periods }: PeriodsProps) {
  return (
    <div className={styles.periods}>
      {periods.map(({ label, xingYun }) => (
        <span key={label} className={styles.period}>
          {t(xingYun)}
        </span>
      ))}
    </div>
  );
});
