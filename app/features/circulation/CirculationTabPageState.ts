import { makeAutoObservable, reaction } from "mobx";
import type { DetailTab } from "#app/charts/detail/DetailTab.ts";
import { LoadedChart } from "#app/charts/detail/LoadedChart.ts";
import type { Change, ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { birthPlaces } from "#app/charts/fourPillars/grid/pillarPlaces.ts";
import { PlateArrangementApi } from "#app/core/api/PlateArrangementApi.ts";
import { t, text } from "#app/core/i18n/t.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { Line } from "#app/core/tasks/Line.ts";
import type { CirculationConfig } from "#contract/circulation.ts";
import { Flow } from "./Flow.ts";

export class CirculationTabPageState implements DetailTab {
  readonly loaded: LoadedChart<Flow>;
  /** What the member wants to see of this record; undefined until the server has told. */
  switches: CirculationConfig | undefined;
  /** Both are sent every time, so that one change must know the other. */
  private readonly changes = new Line();
  private readonly stopFollowing: () => void;

  constructor(readonly record: ShownRecord) {
    makeAutoObservable(this, {}, { deep: false });
    this.loaded = new LoadedChart(record);
    this.stopFollowing = reaction(
      () => this.luckToCome,
      (luck) => luck && void this.loaded.load(this.ask()),
    );
  }

  /** What is judged about a chart changes nothing in its flow. */
  async load(change: Change) {
    if (change !== "judgements" || !this.flow) await this.loaded.load(this.ask());
  }

  get flow(): Flow | undefined {
    return this.loaded.chart;
  }

  /** Before ten years of luck begin, each year has a small one. */
  get luckName(): string {
    return this.record.luck.isXiaoyun ? text("小运") : text("大运");
  }

  /** What the columns are called. */
  get names(): readonly string[] {
    return this.flow?.columns.length === 4 ? birthPlaces : [text("流年"), this.luckName, ...birthPlaces];
  }

  get hasArrows(): boolean {
    return this.switches?.sizhuLiutong === 1;
  }

  /** Yields whether the server has kept it. */
  change(changes: Partial<CirculationConfig>): Promise<boolean> {
    return this.changes.add(async () => {
      if (!this.switches) return false;
      const switches = { ...this.switches, ...changes };
      const { archiveId } = this.record;
      const { success, msg } = await PlateArrangementApi.circulationUpdateConfig({ archiveId, ...switches });
      if (!success) {
        SnackbarUtil.showError(msg || t("保存失败"));
        return false;
      }
      this.switches = switches;
      if ("dayunLiunian" in changes) void this.loaded.load(this.ask());
      return true;
    });
  }

  dispose() {
    this.stopFollowing();
    this.loaded.dispose();
  }

  /** The luck selected in the analysis, while another one stands here. */
  private get luckToCome(): string {
    const { daYunGanZhi, liuNianGanZhi } = this.record.luck;
    const selected = liuNianGanZhi + daYunGanZhi;
    const { columns = [] } = this.flow ?? {};
    return columns.length > 4 && selected !== columns.slice(0, 2).flat().join("") ? selected : "";
  }

  private async ask(): Promise<Flow | null> {
    const { archiveId, offsetHour, luck } = this.record;
    this.switches ??= (await PlateArrangementApi.circulationGetConfig({ archiveId })).data ?? undefined;
    if (!this.switches) return null;
    const { dayunLiunian } = this.switches;
    const { daYunGanZhi, liuNianGanZhi } = luck;
    const question = { archiveId, offsetHour, dayunLiunian, daYunGanZhi, liuNianGanZhi };
    const { success, data } = await PlateArrangementApi.circulationRelation(question);
    if (!success) return null;
    this.record.hourUnknown = data.hourUnknown;
    return Flow.of(data, dayunLiunian === 1);
  }
}
