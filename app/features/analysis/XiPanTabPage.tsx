import { observer } from "mobx-react-lite";
import { ChartPage } from "#app/charts/fourPillars/ChartPage.tsx";
import { TaiMingShenSwitch } from "#app/charts/fourPillars/header/TaiMingShenSwitch.tsx";
import { BenMing } from "./BenMing.tsx";
import { LuckBoard } from "./LuckBoard.tsx";
import { ShenShaCard } from "./ShenShaCard.tsx";
import { timeLevels } from "./Step.ts";
import { SuiYunBingLin } from "./SuiYunBingLin.tsx";
import { TimeStrip } from "./TimeStrip.tsx";
import { TuWang } from "./TuWang.tsx";
import { Trends } from "./trends/Trends.tsx";
import { XiPanPillars } from "./XiPanPillars.tsx";
import { XiPanRows } from "./XiPanRows.tsx";
import { XiPanSkeleton } from "./XiPanSkeleton.tsx";
import styles from "./XiPanTabPage.module.css";
import type { XiPanTabPageState } from "./XiPanTabPageState.ts";
import { YearStrip } from "./YearStrip.tsx";

/** 细盘: the pillars of a birth beside those of its luck, from ten years down to ten minutes. */
export const XiPanTabPage = observer(function XiPanTabPage({ tab }: { tab: XiPanTabPageState }) {
  const { record, walk } = tab;
  return (
    <ChartPage
      tab={tab}
      skeleton={<XiPanSkeleton />}
      tools={
        <TaiMingShenSwitch
          record={record}
          value={walk?.hasTaiMingShen ?? false}
          onChanged={(isOn) => void walk?.showTaiMingShen(isOn)}
        />
      }
      pillars={<XiPanPillars tab={tab} />}
      startsAtPillars
    >
      <XiPanRows tab={tab} />
      {walk && (
        <div className={styles.cards}>
          <SuiYunBingLin tab={tab} walk={walk} />
          <LuckBoard tab={tab} walk={walk} />
          <YearStrip tab={tab} walk={walk} />
          {timeLevels.map((level) => (
            <TimeStrip key={level} tab={tab} walk={walk} level={level} />
          ))}
          <TuWang states={walk.life.chart.wxxqs} />
          <BenMing tab={tab} walk={walk} />
          <ShenShaCard walk={walk} />
          <Trends chart={walk.life.chart} />
        </div>
      )}
    </ChartPage>
  );
});
