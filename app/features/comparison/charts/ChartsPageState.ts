import { autorun, compareStructural, makeAutoObservable, reaction } from "mobx";
import { maskedName } from "#app/charts/detail/mask.ts";
import { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { locator } from "#app/core/locator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { chartSystems, type Mode, modes, SystemChart } from "#app/features/detail/index.ts";
import type { Cancel } from "#app/platform/clock.ts";
import type { ComparisonRecord } from "#contract/comparison.ts";
import { GONE } from "#contract/HttpResult.ts";
import { ComparisonApi } from "../ComparisonApi.ts";

type People = ComparisonRecord["archiveDetailList"];

/** The charts of several people, one in sight. What was shown once stays as it was left. */
export class ChartsPageState {
  people: People | undefined;
  hasFailed = false;
  mode: Mode;
  /** The place of the person whose chart is in sight. */
  place = 0;
  /** By system and person, made when they are first shown. */
  charts: ReadonlyMap<string, SystemChart> = new Map();
  private readonly records = new Map<string, ShownRecord>();
  private readonly settings = locator.get(SettingController);
  private readonly cancels: readonly Cancel[];

  constructor(
    private readonly page: Page,
    private readonly id: string,
  ) {
    this.mode = modes.find((mode) => mode === page.parameters.mode) ?? "bazi";
    makeAutoObservable(this, {}, { deep: false });
    this.cancels = [
      reaction(
        () => this.settings.config,
        () => this.followSettings(),
        { equals: compareStructural },
      ),
      // A reload shows the same chart of the same person again.
      autorun(() => {
        const { mode, chart } = this;
        if (chart) page.remember({ mode, archiveId: chart.record.archiveId, tab: String(chart.tabIndex) });
      }),
    ];
    void this.load();
  }

  /** Nothing for somebody whose birth is deleted. */
  get chart(): SystemChart | undefined {
    return this.archiveId === undefined ? undefined : this.charts.get(`${this.mode}|${this.archiveId}`);
  }

  /** What their tab says. The closed eye of their charts hides the name here too. */
  titleOf({ archiveId, name }: People[number]): string {
    const charts = Array.from(this.charts.values());
    const isHidden = charts.some(({ record }) => record.archiveId === archiveId && record.isAnonymous);
    return (isHidden ? maskedName(name) : name) || "—";
  }

  readonly load = async () => {
    this.hasFailed = false;
    const { code, msg, data } = await ComparisonApi.getMultiPanDetail(this.id);
    if (code === GONE) this.page.missing = msg;
    this.hasFailed = !data;
    this.people = data?.archiveDetailList;
    // Nothing can be shown of somebody whose birth is deleted.
    const ids = this.people?.flatMap(({ archiveId }) => archiveId ?? []) ?? [];
    const { archiveId = "" } = this.page.parameters;
    const shown = ids.includes(archiveId) ? archiveId : ids[0];
    this.place = Math.max(0, this.people?.findIndex((person) => person.archiveId === shown) ?? 0);
    if (this.page.isOpen) this.show();
  };

  changeMode(mode: Mode) {
    this.chart?.hide();
    this.mode = mode;
    this.show();
  }

  selectPerson(place: number) {
    this.chart?.hide();
    this.place = place;
    this.show();
  }

  dispose() {
    for (const cancel of this.cancels) cancel();
    for (const chart of this.charts.values()) chart.dispose();
  }

  private get archiveId(): string | undefined {
    return this.people?.[this.place]?.archiveId;
  }

  private show() {
    const { archiveId, mode } = this;
    if (archiveId === undefined) return;
    if (!this.chart) {
      const remembered = this.charts.size === 0 ? this.page.parameters.tab : undefined;
      const tab = remembered ?? (mode === "bazi" ? this.settings.config.paiPanEnter : 0);
      const chart = new SystemChart(this.recordOf(archiveId), chartSystems[mode], Number(tab) || 0);
      this.charts = new Map(this.charts).set(`${mode}|${archiveId}`, chart);
    }
    void this.chart?.show();
  }

  /** All charts of one person share it. */
  private recordOf(archiveId: string): ShownRecord {
    const known = this.records.get(archiveId);
    if (known) return known;
    const record = new ShownRecord(archiveId);
    record.onChange((change) => change === "record" && void this.renew());
    this.records.set(archiveId, record);
    return record;
  }

  /** Somebody may have another name now. */
  private async renew() {
    const { data } = await ComparisonApi.getMultiPanDetail(this.id);
    if (data) this.people = data.archiveDetailList;
  }

  /** The chart in sight sees to itself. Those of the others load anew when they are shown next. */
  private followSettings() {
    for (const [archiveId, record] of this.records) if (archiveId !== this.archiveId) record.settingsChanged();
  }
}
