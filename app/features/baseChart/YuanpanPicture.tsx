import { observer } from "mobx-react-lite";
import { BaseInfoHeader } from "#app/charts/fourPillars/header/BaseInfoHeader.tsx";
import { DetailRows } from "./DetailRows.tsx";
import { PillarBlock } from "./PillarBlock.tsx";
import type { YuanpanTabPageState } from "./YuanpanTabPageState.ts";

/** The base chart as it is sent to others: without the texts below its rows. */
export const YuanpanPicture = observer(function YuanpanPicture({ tab }: { tab: YuanpanTabPageState }) {
  return (
    <>
      <BaseInfoHeader record={tab.record} person={tab.chart ?? {}} />
      <div>
        <PillarBlock tab={tab} />
        <DetailRows tab={tab} />
      </div>
    </>
  );
});
