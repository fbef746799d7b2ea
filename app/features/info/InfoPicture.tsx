import { observer } from "mobx-react-lite";
import { BaseInfoHeader } from "#app/charts/fourPillars/header/BaseInfoHeader.tsx";
import { BasicInfo } from "./BasicInfo.tsx";
import type { InfoTabPageState } from "./InfoTabPageState.ts";
import { TongDangYiDang } from "./TongDangYiDang.tsx";
import { WuxingCount } from "./WuxingCount.tsx";
import { WuxingPower } from "./WuxingPower.tsx";

/** The information as it is sent to others: without what is judged of the chart. */
export const InfoPicture = observer(function InfoPicture({ tab }: { tab: InfoTabPageState }) {
  const { record, jiCangGan } = tab;
  const info = tab.loaded.chart;
  if (!info) return null;
  return (
    <>
      <BaseInfoHeader record={record} person={info} />
      <BasicInfo record={record} info={info} />
      <WuxingCount info={info} jiCangGan={jiCangGan} />
      <WuxingPower info={info} />
      <TongDangYiDang info={info} />
    </>
  );
});
