/*
 * Lists up to four facts about the chart, each behind its own display setting. Two are read from
 * the chart and two are worked out by the engine, of which only 流斗 needs a year.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { platform } from "#app/platform/platform.ts";
import { liuDouBranch, yearOn, ziDouBranch } from "#engines/zuvra/index.ts";
import type { ShownChart } from "../ShownChart.ts";
import styles from "./MasterInfo.module.css";

/** 命主, 身主, 子斗 and 流斗, two in a row; the last one goes by the chosen year, else by the present one. */
export const MasterInfo = observer(function MasterInfo({ shown }: { shown: ShownChart }) {
  const { chart, display, selection } = shown;
  // The clock counts only while no year is chosen, so choosing one moves 流斗 along with it.
  const year = selection.yearly?.startDate.year ?? yearOn(chart, platform.clock.local());
  // A setting that is off leaves false in its place, which renders as nothing.
  const masters = [
    display.showSanheSoulStar && { label: t("命主"), value: chart.soulMaster },
    display.showSanheBodyStar && { label: t("身主"), value: chart.bodyMaster },
    display.showSanheZiDou && { label: t("子斗"), value: ziDouBranch(chart) },
    display.showSanheLiuDou && { label: t("流斗"), value: liuDouBranch(chart, year) },
  ];
  return (
    <dl className={styles.masters}>
      {masters.map(
        (master) =>
          master && (
            <div key={master.label}>
              <dt>{master.label}</dt>
              <dd>{t(master.value)}</dd>
            </div>
          ),
      )}
    </dl>
  );
});
