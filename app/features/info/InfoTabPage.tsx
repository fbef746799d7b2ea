import { observer } from "mobx-react-lite";
import { ChartPage } from "#app/charts/fourPillars/ChartPage.tsx";
import { WuyunliuqiInfoSection } from "#app/features/wuYunLiuQi/index.ts";
import { BasicInfo } from "./BasicInfo.tsx";
import { BenmingguaInfoSection } from "./BenmingguaInfoSection.tsx";
import { InfoSkeleton } from "./InfoSkeleton.tsx";
import styles from "./InfoTabPage.module.css";
import type { InfoTabPageState } from "./InfoTabPageState.ts";
import { GeJu, QiangRuoXiJi, ShiShenZuHe } from "./Judgements.tsx";
import { BirthCelestialChart } from "./sky/BirthCelestialChart.tsx";
import { TongDangYiDang } from "./TongDangYiDang.tsx";
import { WuxingCount } from "./WuxingCount.tsx";
import { WuxingPower } from "./WuxingPower.tsx";

/** 信息: the facts of a birth, and what is judged of its chart. */
export const InfoTabPage = observer(function InfoTabPage({ tab }: { tab: InfoTabPageState }) {
  const { record, loaded } = tab;
  const info = loaded.chart;
  return (
    <ChartPage tab={tab} skeleton={<InfoSkeleton />}>
      {info && (
        <div className={styles.cards}>
          <BasicInfo record={record} info={info} />
          <WuxingCount
            info={info}
            jiCangGan={tab.jiCangGan}
            onChanged={(jiCangGan) => {
              tab.jiCangGan = jiCangGan;
            }}
          />
          <WuxingPower info={info} />
          <TongDangYiDang info={info} />
          <QiangRuoXiJi record={record} info={info} element={info.element} />
          <GeJu record={record} info={info} />
          <ShiShenZuHe record={record} info={info} />
          {!record.isAnonymous && <BirthCelestialChart info={info} />}
          <WuyunliuqiInfoSection moments={tab.birthAndNow} />
          {info.benmingguaExplanation && (
            <BenmingguaInfoSection key={info.benmingguaExplanation.gua} explanation={info.benmingguaExplanation} />
          )}
        </div>
      )}
    </ChartPage>
  );
});
