import { observer } from "mobx-react-lite";
import type { ChartPicture } from "#app/charts/detail/DetailTab.ts";
import type { QimenChartState } from "./QimenChartState.ts";
import { QimenChartCard } from "./QimenChartView.tsx";
import { QimenDaYunLiuNianSection } from "./QimenDaYunLiuNianSection.tsx";

/** The chart as it is sent to others: without what its owner keeps beside it. The record behind it is nobody's business. */
export const qimenPicture = (state: QimenChartState): ChartPicture | undefined =>
  state.chart && { content: <QimenPicture state={state} />, fileNamePrefix: "Qelvo_qimen_share", isAnonymous: true };

const QimenPicture = observer(function QimenPicture({ state }: { state: QimenChartState }) {
  return (
    <>
      <QimenChartCard state={state} />
      {state.luck && state.luck.periods.length > 0 && <QimenDaYunLiuNianSection luck={state.luck} />}
    </>
  );
});
