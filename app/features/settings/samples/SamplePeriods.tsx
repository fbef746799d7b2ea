import { observer } from "mobx-react-lite";
import type { Column } from "#app/charts/fourPillars/Column.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { getGanZhiColor } from "#app/core/theme/elementColors.ts";
import styles from "./SamplePeriods.module.css";

/** Neighbouring periods of luck, as they stand below the pillars. */
export const SamplePeriods = observer(function SamplePeriods({ periods }: { periods: readonly Column[] }) {
  const isColoured = locator.get(SettingController).config.dayunLiunianColor === 1;
  return (
    <div className={styles.periods}>
      {periods.map(({ zhuName, tianGan, diZhi }) => (
        <span key={zhuName} className={styles.period}>
          <small>{t(zhuName)}</small>
          {[tianGan, diZhi].map((character) => (
            <span key={character} style={isColoured ? { color: getGanZhiColor(character) } : undefined}>
              {character}
            </span>
          ))}
        </span>
      ))}
    </div>
  );
});

/** 星运: the growth stage of the day stem in each of them. */
export const SampleStages = observer(function SampleStages({ periods }: { periods: readonly Column[] }) {
  return (
    <div className={styles.periods}>
      {periods.map(({ zhuName, xingYun }) => (
        <span key={zhuName} className={styles.period}>
          {t(xingYun)}
        </span>
      ))}
    </div>
  );
});
