import { makeAutoObservable } from "mobx";
import { Draft } from "#app/core/Draft.ts";
import { text } from "#app/core/i18n/t.ts";
import type { Page } from "#app/core/router/Page.ts";
import { openSettings } from "#app/core/settings/openSettings.ts";
import { GONE } from "#contract/HttpResult.ts";
import type { LiuyaoDetailModel } from "#contract/liuyao.ts";
import { type LiuyaoSettings, otherMode } from "#contract/settings/LiuyaoSettings.ts";
import { readBirthTime } from "#engines/bazi/index.ts";
import { isSupportedDate } from "#engines/days/index.ts";
import {
  LIUYAO_SHENSHA,
  type LiuyaoChartData,
  type LiuyaoShenShaItem,
  liuyaoChart,
  liuyaoShenSha,
  type Relative,
} from "#engines/liuyao/index.ts";
import { dayOf } from "#engines/localTime/index.ts";
import { LiuyaoApi } from "../LiuyaoApi.ts";
import { changeLiuyaoSettings, liuyaoSettings } from "../settings/changeLiuyaoSettings.ts";
import { ReadingCalendar } from "./ReadingCalendar.ts";
import type { ReadingTab } from "./readingTabs.ts";

/** One stored cast, and what is chosen on its page. */
export class LiuyaoDetailPageState {
  detail: LiuyaoDetailModel | undefined;
  /** Why there is no detail. */
  failure: string | undefined;
  /** The relative that stands for the matter asked about. */
  useRelative: Relative = "父母";
  isGrowthOpen = false;
  isShenShaOpen = false;
  readingTab: ReadingTab = "yaoCi";
  /** Made when somebody first looks at it; the almanac does not know every year. */
  calendar: ReadingCalendar | undefined;
  note: Draft | undefined;

  constructor(
    private readonly page: Page,
    readonly recordId: string,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    void this.load();
  }

  dispose() {
    this.calendar?.dispose();
  }

  get settings(): LiuyaoSettings {
    return liuyaoSettings();
  }

  get chart(): LiuyaoChartData | undefined {
    return this.detail && liuyaoChart(this.detail, this.useRelative);
  }

  /** Those that the member wants to see, in the order of the settings. */
  get shenSha(): readonly LiuyaoShenShaItem[] {
    const { showShensha, shensha } = this.settings;
    if (!this.detail || !showShensha) return [];
    return liuyaoShenSha(this.detail).filter(({ name }) => shensha.includes(LIUYAO_SHENSHA.indexOf(name)));
  }

  async load() {
    this.failure = undefined;
    const { success, code, data, msg } = await LiuyaoApi.getDetail(this.recordId);
    if (code === GONE) this.page.missing = msg;
    if (success) this.take(data);
    else this.failure = msg || text("加载失败");
  }

  chooseReading(tab: ReadingTab) {
    this.readingTab = tab;
    if (tab !== "calendar" || this.calendar || !this.detail) return;
    const moment = readBirthTime(this.detail.solarTime, false);
    if (isSupportedDate(dayOf(moment))) this.calendar = new ReadingCalendar(moment);
  }

  /** The pillars follow the member's rule for the day, and the books their script. */
  async openSettings() {
    await openSettings("liuyao");
    if (this.page.isOpen) await this.load();
  }

  async switchMode() {
    await changeLiuyaoSettings(otherMode(this.settings));
  }

  private take(detail: LiuyaoDetailModel) {
    this.detail = detail;
    // What is being written stays, whatever the server has by now.
    if (!this.note || this.note.isSaved)
      this.note = new Draft(
        detail.note,
        (note) => LiuyaoApi.saveNote(this.recordId, note),
        `liuyao ${this.recordId}`,
        async () => (await LiuyaoApi.getDetail(this.recordId)).data?.note,
      );
  }
}
