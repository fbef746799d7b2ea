import { makeAutoObservable } from "mobx";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { Inquiry } from "#app/core/tasks/Inquiry.ts";
import { platform } from "#app/platform/platform.ts";
import { MomentTime } from "#app/records/moment/MomentTime.ts";
import type { TimePickerResult } from "#app/records/timePicker/TimePickerResult.ts";
import { lunarTimeText } from "#contract/archive.ts";
import { type BirthFields, birthOf, knownPart } from "#contract/birthOf.ts";
import type { WuyunliuqiCopyModel } from "#contract/wuYunLiuQi.ts";
import { birthChart, clockText, minuteOf, readBirthTime, timeOfMinute } from "#engines/bazi/index.ts";
import { type WuYunLiuQi, wuYunLiuQi } from "#engines/wuYunLiuQi/index.ts";
import { WuyunliuqiApi } from "./WuyunliuqiApi.ts";

/** Minutes that Beijing, by whose clock the solar terms are told, is ahead of UTC. */
const BEIJING = 480;

/** One of the moments that stand side by side: now, a time that somebody picked, or a birth. */
export class Moment {
  readonly time = new MomentTime(BEIJING);
  readonly reading = new Inquiry<WuyunliuqiCopyModel>(() => [WuyunliuqiApi.getCopy(this.chart)]);
  /** Whether its cards are scrolled. */
  isScrolled = false;
  /** A birth has its own clock, so that its minute in Beijing is kept beside it. */
  private birth: { readonly time: TimePickerResult; readonly minute: number } | undefined;

  constructor(
    /** Tells it from the others. */
    readonly key: number,
  ) {
    makeAutoObservable(this, {}, { deep: false });
  }

  /** In Beijing. */
  get minute(): number {
    const { value } = this.time;
    if (value === this.birth?.time) return this.birth.minute;
    return minuteOf(readBirthTime(value.birthTime, value.calendarType === 1));
  }

  get chart(): WuYunLiuQi {
    return wuYunLiuQi(this.minute);
  }

  /** 2026-06-19 */
  get date(): string {
    return clockText(timeOfMinute(this.minute)).slice(0, 10);
  }

  /** Said where the clock beside it, or that of the device, is another one. */
  get zone(): string | undefined {
    const { value } = this.time;
    const beijing = clockText(timeOfMinute(this.minute));
    if (value === this.birth?.time) return isClockOf(value, beijing) ? undefined : `${t("北京时间")} ${beijing}`;
    return platform.clock.local().zone === BEIJING ? undefined : t("北京时间");
  }

  pick(calendar?: number) {
    return this.time.pick({ title: t("五运六气选时"), ...(calendar !== undefined && { calendar }) });
  }

  /** Throws when the record has no such time. */
  takeBirth(record: BirthFields & { readonly birthTime: string }) {
    const { birthTime, tianGan, diZhi, paipanType } = record;
    const calendarType = record.calendarType === 1 ? 1 : 0;
    const time: TimePickerResult = {
      ...{ calendarType, birthTime },
      displayTime: knownPart(record, calendarType === 1 ? lunarTimeText(birthTime) : birthTime),
      ...(paipanType === 1 && { tianGan, diZhi }),
    };
    const { season } = birthChart(birthOf(record, false), locator.get(SettingController).config);
    this.birth = { time, minute: minuteOf(season) };
    this.time.take(time);
  }

  dispose() {
    this.time.dispose();
  }
}

const isClockOf = ({ birthTime, calendarType }: TimePickerResult, clock: string) =>
  clockText(readBirthTime(birthTime, calendarType === 1)) === clock;
