import { observer } from "mobx-react-lite";
import type { QimenChartState } from "./QimenChartState.ts";
import { QimenChartCard } from "./QimenChartView.tsx";
import { QimenDaYunLiuNianSection } from "./QimenDaYunLiuNianSection.tsx";

/** The chart as it is sent to others: without what its owner keeps beside it. */
export const QimenPicture = observer(function QimenPicture({ state }: { state: QimenChartState }) {
  return (
    <>
      <QimenChartCard state={state} />
      {state.luck && state.luck.periods.length > 0 && <QimenDaYunLiuNianSection luck={state.luck} />}
    </>
  );
});
