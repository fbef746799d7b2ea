import { makeAutoObservable } from "mobx";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Once } from "#app/core/once.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { platform } from "#app/platform/platform.ts";
import { SolarTimePlace } from "#app/records/location/SolarTimePlace.ts";
import { showTimePickerDialog } from "#app/records/timePicker/showTimePickerDialog.tsx";
import type { TimePickerResult } from "#app/records/timePicker/TimePickerResult.ts";
import type { QimenStartRequest } from "#contract/qimen.ts";
import { clockText } from "#engines/bazi/index.ts";
import type { QijuChoice } from "#engines/qimen/index.ts";
import { FIRST_JU } from "./qijuOptions.ts";

/** A moment that is entered to be charted, and how. */
export class QimenFormState {
  time: TimePickerResult;
  /** The calendar that is in sight: 0 solar, 1 lunar, 2 four pillars. */
  calendar = 0;
  readonly place = new SolarTimePlace();
  private chosen: Partial<QijuChoice> = {};
  private readonly starting = new Once();
  private readonly stopRecovering: () => void;

  constructor(private readonly send: (start: QimenStartRequest) => Promise<unknown>) {
    const now = clockText(platform.clock.local());
    this.time = { calendarType: 0, birthTime: now, displayTime: now };
    makeAutoObservable(this, {}, { deep: false });
    this.stopRecovering = platform.lifecycle.onChange((state) => {
      if (state === "resumed") void this.place.recover();
    });
  }

  /** The member's habit, until something else is chosen here. */
  get choice(): QijuChoice {
    const { qijuType, qimenPaipanMethod } = locator.get(SettingController).config;
    return { qijuType, paipanMethod: qimenPaipanMethod, juShuCode: FIRST_JU, ...this.chosen };
  }

  choose(changes: Partial<QijuChoice>) {
    this.chosen = { ...this.chosen, ...changes };
  }

  /** Whoever closes the picker without a time stays with the calendar that he had. */
  async chooseTime(calendar = this.calendar) {
    const before = this.calendar;
    const { birthTime, tianGan, diZhi } = this.time;
    this.calendar = calendar;
    const time = await showTimePickerDialog(birthTime, {
      title: t("排盘时间"),
      initialCalendarType: calendar,
      initialTianGan: tianGan,
      initialDiZhi: diZhi,
    });
    this.time = time ?? this.time;
    this.calendar = time ? (time.tianGan ? 2 : time.calendarType) : before;
  }

  start() {
    return this.starting.run(async () => {
      const { qijuType, paipanMethod, juShuCode } = this.choice;
      const { birthTime: date, calendarType, tianGan } = this.time;
      await this.send({
        ...{ date, calendarType, paipanType: tianGan ? 1 : 0 },
        ...{ qijuType, paipanMethod, ...(qijuType === 0 && { juShuCode }) },
        ...{ zhenTaiYangShi: this.place.useLocation ? 1 : 0, ...this.place.codes },
      });
    });
  }

  dispose() {
    this.stopRecovering();
  }
}
