import { makeAutoObservable } from "mobx";
import { Latest } from "#app/core/tasks/Latest.ts";
import type { ShownRecord } from "./ShownRecord.ts";

/** The chart of a tab, for the hour that is looked at. It stays when a later load fails. */
export class LoadedChart<Chart> {
  chart: Chart | undefined;
  hasLoaded = false;
  /** The latest load failed, so the chart may be that of another hour. */
  hasFailed = false;
  /** The hours between the birth and the chart that is shown. */
  private shownOffset = 0;
  private readonly latest = new Latest();

  constructor(private readonly record: ShownRecord) {
    makeAutoObservable(this, {}, { deep: false });
  }

  /** Whatever comes late is dropped. */
  async load(asked: Promise<Chart | null>) {
    const { offsetHour } = this.record;
    const chart = await this.latest.of(asked);
    if (chart === undefined) return;
    if (chart) this.shownOffset = offsetHour;
    this.chart = chart ?? this.chart;
    this.hasFailed = chart === null;
    this.hasLoaded = true;
  }

  /** How much later the time is whose chart is on its way. */
  get hoursToCome(): number {
    return this.chart && !this.hasFailed ? this.record.offsetHour - this.shownOffset : 0;
  }

  dispose() {
    this.latest.drop();
  }
}
