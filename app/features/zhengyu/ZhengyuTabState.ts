import { computedStruct, makeAutoObservable } from "mobx";
import type { DetailTab } from "#app/charts/detail/DetailTab.ts";
import type { Change, ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { ruleOfItsOwn } from "#app/charts/fourPillars/ruleOfItsOwn.ts";
import { Draft } from "#app/core/Draft.ts";
import { AppTranslations } from "#app/core/i18n/AppTranslations.ts";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { Latest } from "#app/core/tasks/Latest.ts";
import { platform } from "#app/platform/platform.ts";
import { showTimePickerDialog } from "#app/records/timePicker/showTimePickerDialog.tsx";
import type { ZhengyuArchive } from "#contract/ZhengyuArchive.ts";
import { clockText, minuteAt, timeOfMinute } from "#engines/bazi/index.ts";
import { type WallTime, wallTime } from "#engines/localTime/index.ts";
import { type ZhengyuChart, type ZhengyuFlow, type ZhengyuRules, zhengyuFlow } from "#engines/zhengyu/index.ts";
import { chartOfRecord, rulesOf } from "./chartOfRecord.ts";
import { type Step, stepped } from "./laterMoment.ts";
import { placeText } from "./placeText.ts";
import type { Mark } from "./wheel/Mark.ts";
import type { ShownWheel } from "./wheel/ShownWheel.ts";
import type { TappedStar } from "./wheel/tapOn.ts";
import { wheelOf } from "./wheel/wheelOf.ts";
import { ZhengyuApi } from "./ZhengyuApi.ts";

/** The chart of a record in 政余, and a later moment over it. It follows the settings by itself. */
export class ZhengyuTabState implements DetailTab {
  /** Which of the tabs below the wheel is in sight. */
  tabIndex = 0;
  /** Beijing's time. There always is one: ages and the present period come of it. */
  laterMoment: WallTime = timeOfMinute(minuteAt(platform.clock.now()));
  /** 流年: the stars of the later moment stand in the wheel too. */
  showsFlow = false;
  /** 化曜 as a table of both moments, in place of a column a star. */
  showsTable = false;
  /** The star that was tapped last. It stays through later moments, until another birth is shown. */
  selected: TappedStar | undefined;
  /** Where the lines of 角距线 begin. */
  pointedAngle: number | undefined;
  unsavedHours = 0;
  archive: ZhengyuArchive | undefined;
  /** What the owner writes beside the chart. Nobody else has it. */
  note: Draft | undefined;
  /** The latest load failed: what is shown may be old. */
  hasFailed = false;
  /** In which script the birthplace is written. */
  private locale = AppTranslations.locale;
  /** The calendar by which a later moment was picked last: 0 solar, 1 lunar. */
  private calendar = 0;
  private readonly latest = new Latest();

  constructor(readonly record: ShownRecord) {
    makeAutoObservable<this, "rules">(this, { rules: computedStruct }, { deep: false });
  }

  async load(change: Change) {
    const { locale } = AppTranslations;
    const isUpToDate = change === "settings" && this.archive && !this.hasFailed && this.locale === locale;
    if (!this.record.archiveId || isUpToDate) return undefined;
    const answer = await this.latest.of(ZhengyuApi.getZhengyuArchiveById(this.record.archiveId));
    if (!answer) return undefined;
    this.hasFailed = !answer.success;
    if (!answer.success || !answer.data) return answer;
    this.locale = locale;
    this.take(answer.data);
    // Only another birth ends what somebody looks at.
    if (change !== "settings") {
      this.unsavedHours = 0;
      this.selected = undefined;
    }
    return answer;
  }

  get settings() {
    return locator.get(SettingController).config;
  }

  get chart(): ZhengyuChart | undefined {
    return this.chartAt(this.unsavedHours);
  }

  get flow(): ZhengyuFlow | undefined {
    return this.chart && zhengyuFlow(this.chart, this.laterMoment);
  }

  /** Why there is no chart to show, once that is known. */
  get problem(): string | undefined {
    if (!this.record.archiveId) return text("档案ID不能为空");
    if (this.chart) return undefined;
    if (this.archive) return text("政余排盘失败：缺少出生时间或时间格式不正确");
    return this.hasFailed ? text("获取档案信息失败") : undefined;
  }

  get shownWheel(): ShownWheel | undefined {
    const { chart, flow, showsFlow, settings, archive } = this;
    if (!chart || !flow || !archive) return undefined;
    const { lng, birthAddress, hourUnknown } = archive;
    const { isAnonymous } = this.record;
    return {
      ...{ chart, flow, showsFlow, settings, hourUnknown },
      // A day that changes at midnight tells nearly the hour.
      ruleOfItsOwn: isAnonymous ? undefined : ruleOfItsOwn(archive, chart, this.unsavedHours),
      place: lng === undefined ? undefined : placeText(birthAddress),
      isAnonymous,
    };
  }

  /** What the wheel is painted of. */
  get marks(): readonly Mark[] {
    return this.shownWheel ? wheelOf(this.shownWheel) : [];
  }

  get hasDistanceLines(): boolean {
    return this.settings.xianshi.角距线 === 1;
  }

  showFlow(showsFlow: boolean) {
    this.showsFlow = showsFlow;
    this.showsTable = showsFlow;
    if (this.selected?.ofFlow && !showsFlow) this.selected = undefined;
  }

  /** A finger on the ways of the stars and shensha measures from there; elsewhere it ends that. */
  pointAt({ angle, distance }: { angle: number; distance: number }) {
    this.pointedAngle = distance >= 220 && distance <= 460 ? angle : undefined;
  }

  /** Nothing changes where charts end. */
  stepLater(step: Step) {
    this.laterMoment = stepped(this.laterMoment, step) ?? this.laterMoment;
  }

  async pickLater() {
    const picked = await showTimePickerDialog(clockText(this.laterMoment), {
      title: t("流年时间"),
      initialCalendarType: this.calendar,
      showSiZhu: false,
      showHourMinute: false,
      forceSolarOnConfirm: true,
    });
    if (!picked) return;
    this.calendar = picked.calendarType;
    const { year, month, day } = wallTime(picked.birthTime);
    this.laterMoment = stepped({ ...this.laterMoment, year, month, day }, {}) ?? this.laterMoment;
  }

  /** Looks at a birth some hours later or earlier; nothing changes where there was no such time. */
  stepBirth(hours: number) {
    const offsetHour = this.unsavedHours + hours;
    if (!this.chartAt(offsetHour)) return;
    this.unsavedHours = offsetHour;
    this.selected = undefined;
  }

  dispose() {
    this.latest.drop();
    void this.note?.end();
  }

  private take(archive: ZhengyuArchive) {
    this.archive = archive;
    this.record.hourUnknown = archive.hourUnknown;
    const { piZhu } = archive;
    const { archiveId } = this.record;
    // What is being written stays, whatever the server has by now.
    if (piZhu !== undefined && (!this.note || this.note.isSaved))
      this.note = new Draft(
        piZhu,
        (text) => ZhengyuApi.saveZhengYuPiZhu({ memberArchiveId: archiveId, piZhu: text }),
        `zhengyu ${archiveId}`,
        async () => (await ZhengyuApi.getZhengyuArchiveById(archiveId)).data?.piZhu,
      );
  }

  private get rules(): ZhengyuRules {
    return rulesOf(this.settings);
  }

  private chartAt(offsetHour: number): ZhengyuChart | undefined {
    const { archive, rules, settings } = this;
    const trueSolarTime = settings.pz.zhengyuZhenTaiYangShi === 1;
    return archive && chartOfRecord(archive, { rules, trueSolarTime, offsetHour });
  }
}
