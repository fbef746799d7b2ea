import { observer } from "mobx-react-lite";
import { BaseInfoHeader } from "#app/charts/fourPillars/header/BaseInfoHeader.tsx";
import { LuckBoard } from "./LuckBoard.tsx";
import { SuiYunBingLin } from "./SuiYunBingLin.tsx";
import { TimeStrip } from "./TimeStrip.tsx";
import { XiPanPillars } from "./XiPanPillars.tsx";
import { XiPanRows } from "./XiPanRows.tsx";
import type { XiPanTabPageState } from "./XiPanTabPageState.ts";
import { YearStrip } from "./YearStrip.tsx";

/** The analysis as it is sent to others: down to the months of the selected year. */
export const XiPanPicture = observer(function XiPanPicture({ tab }: { tab: XiPanTabPageState }) {
  const { record, walk } = tab;
  if (!walk) return null;
  return (
    <>
      <BaseInfoHeader record={record} person={walk.life.chart} />
      <div>
        <XiPanPillars tab={tab} />
        <XiPanRows tab={tab} />
      </div>
      <SuiYunBingLin tab={tab} walk={walk} />
      <LuckBoard tab={tab} walk={walk} />
      <YearStrip tab={tab} walk={walk} />
      <TimeStrip tab={tab} walk={walk} level="month" />
    </>
  );
});
