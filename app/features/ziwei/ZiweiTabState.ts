import { computedStruct, makeAutoObservable } from "mobx";
import type { DetailTab } from "#app/charts/detail/DetailTab.ts";
import type { Change, ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { ruleOfItsOwn } from "#app/charts/fourPillars/ruleOfItsOwn.ts";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { Latest } from "#app/core/tasks/Latest.ts";
import type { ZiweiArchive } from "#contract/ZiweiArchive.ts";
import { ziweiConfig } from "#contract/ziweiConfig.ts";
import type { AstroType, ZiweiChartVM, ZiweiFlowItemVM } from "#engines/zuvra/index.ts";
import { ChartSelection } from "./ChartSelection.ts";
import { chartOfRecord } from "./chartOfRecord.ts";
import { DoubleTapTipState } from "./DoubleTapTipState.ts";
import { ReadingState } from "./panel/ReadingState.ts";
import { SCHOOLS, type ShownChart, type ZiweiSchool } from "./ShownChart.ts";
import { ZiweiChartDisplaySettings } from "./ZiweiChartDisplaySettings.ts";

/** The Ziwei chart of a record. It follows the settings by itself. */
export class ZiweiTabState implements DetailTab {
  school: ZiweiSchool = SCHOOLS[this.settings.ziweiDefaultPan - 1] ?? "三合";
  astroType: AstroType = "heaven";
  readonly selection = new ChartSelection(() => this.chart as ZiweiChartVM);
  readonly doubleTapTip = new DoubleTapTipState();
  readonly reading = new ReadingState(() => this.shownChart as ShownChart);
  unsavedHours = 0;
  private archive: ZiweiArchive | undefined;
  private hasLoaded = false;
  private readonly latest = new Latest();

  constructor(readonly record: ShownRecord) {
    makeAutoObservable<this, "config">(this, { config: computedStruct, display: computedStruct }, { deep: false });
  }

  /** The chart and the school stay while a record loads anew. */
  async load(change: Change) {
    if (!this.record.archiveId || (change === "settings" && this.archive)) return undefined;
    const answer = await this.latest.of(InfoApi.getZiweiArchiveById(this.record.archiveId, 0));
    if (!answer) return undefined;
    this.archive = answer.success ? answer.data : undefined;
    this.record.hourUnknown = this.archive?.hourUnknown;
    this.hasLoaded = true;
    this.unsavedHours = 0;
    if (this.chart) this.selection.clear();
    return answer;
  }

  get chart(): ZiweiChartVM | undefined {
    return this.chartAt(this.unsavedHours);
  }

  /** Why there is no chart to show, once that is known. */
  get problem(): string | undefined {
    if (!this.record.archiveId) return text("档案ID不能为空");
    if (!this.hasLoaded || this.chart) return undefined;
    return this.archive ? text("紫微排盘失败：缺少出生时间或时间格式不正确") : text("获取档案信息失败");
  }

  get display(): ZiweiChartDisplaySettings {
    return ZiweiChartDisplaySettings.of(this.settings);
  }

  get shownChart(): ShownChart | undefined {
    const { chart, display, school, astroType, selection, record, archive, unsavedHours } = this;
    return (
      archive &&
      chart && {
        chart,
        display,
        school,
        astroType,
        selection: selection.flows,
        selectedPalaceIndex: selection.palaceIndex,
        palaceHighlighted: selection.palaceHighlighted,
        mutagenLayers: school === "三合" ? selection.mutagenLayers : ["natal"],
        isAnonymous: record.isAnonymous,
        hourUnknown: record.hourUnknown,
        ruleOfItsOwn: ruleOfItsOwn(archive, { pillars: chart.jieqiFourPillars, isBySun: chart.isBySun }, unsavedHours),
      }
    );
  }

  /** Only 三合 goes on from the year to months, days and hours. */
  selectSchool(school: ZiweiSchool) {
    if (school === this.school) return;
    this.school = school;
    if (school !== "三合") this.selection.keepYear();
    this.highlightYear();
  }

  selectFlow(item: ZiweiFlowItemVM) {
    this.selection.toggleFlow(item);
    this.highlightYear();
  }

  selectToday() {
    this.selection.chooseToday();
    if (this.school !== "三合") this.selection.keepYear();
    this.highlightYear();
  }

  selectAstroType(astroType: AstroType) {
    this.astroType = astroType;
    this.selection.clear();
  }

  /** Looks at a birth some hours later or earlier; nothing changes where there was no such time. */
  stepHours(hours: number) {
    const offsetHour = this.unsavedHours + hours;
    if (!this.chartAt(offsetHour)) return;
    this.unsavedHours = offsetHour;
    this.selection.clear();
  }

  dispose() {
    this.latest.drop();
  }

  private get settings() {
    return locator.get(SettingController).config;
  }

  private get config() {
    return ziweiConfig(this.settings);
  }

  private chartAt(offsetHour: number): ZiweiChartVM | undefined {
    const { archive, config, astroType } = this;
    return archive && chartOfRecord(archive, config, { astroType, offsetHour });
  }

  /** Where colours mark 三方四正, 四化 also shows at once what a year transforms. */
  private highlightYear() {
    const { school, display, selection } = this;
    if (school === "四化")
      selection.followFlow(display.sanfangSizhengType === 2 && selection.flows.yearly !== undefined);
  }
}
