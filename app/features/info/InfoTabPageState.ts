import { makeAutoObservable } from "mobx";
import type { DetailTab } from "#app/charts/detail/DetailTab.ts";
import { LoadedChart } from "#app/charts/detail/LoadedChart.ts";
import type { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { ExplainedChoice } from "#app/charts/fourPillars/judgements/ExplainedChoice.ts";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { BirthAndNow } from "#app/features/wuYunLiuQi/index.ts";
import type { ArchiveInfo } from "#contract/archiveInfo.ts";

interface ShownInfo extends ArchiveInfo {
  /** The element whose role is explained. */
  readonly element: ExplainedChoice;
}

export class InfoTabPageState implements DetailTab {
  readonly loaded: LoadedChart<ShownInfo>;
  readonly birthAndNow = new BirthAndNow(() => this.loaded.chart?.beijingTime);
  /** 计藏干: whether elements are counted with the hidden stems. */
  jiCangGan = true;

  constructor(readonly record: ShownRecord) {
    makeAutoObservable(this, {}, { deep: false });
    this.loaded = new LoadedChart(record);
  }

  load() {
    return this.loaded.load(this.ask());
  }

  dispose() {
    this.loaded.dispose();
  }

  private async ask(): Promise<ShownInfo | null> {
    const { archiveId, offsetHour, judgements } = this.record;
    const { data: info } = await InfoApi.archiveInfo(archiveId, offsetHour, judgements);
    if (!info) return null;
    this.record.hourUnknown = info.hourUnknown;
    const name = info.xiJiList?.[0]?.wuXing ?? "";
    return { ...info, element: new ExplainedChoice("xiJi", name, { name, text: info.xijiExplain ?? "" }) };
  }
}
