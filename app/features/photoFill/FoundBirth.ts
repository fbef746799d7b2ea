import { makeAutoObservable } from "mobx";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { ArchiveFormController } from "#app/records/form/ArchiveFormController.ts";
import { chooseTime } from "#app/records/form/formChoices.ts";
import { ArchiveParams, lunarTimeText } from "#contract/archive.ts";
import type { ArchiveImportVo } from "#contract/archiveImport.ts";
import { pillarNames } from "#contract/birthOf.ts";
import { BaZiUtil } from "#engines/bazi/index.ts";

/** A birth that was read from a picture, while its owner checks it. */
export class FoundBirth {
  readonly form = new ArchiveFormController();
  /** 庚午, 戊寅, 己巳, 辛未: those of the picture, until another time is chosen. */
  pillars: readonly string[];
  private pillarsDiffer: boolean;
  /** The picture has no clock, and without one there is no chart. */
  lacksTime: boolean;

  constructor({ tianGan, diZhi, pillarsDiffer, ...found }: ArchiveImportVo) {
    this.pillars = pillarNames({ tianGan, diZhi });
    this.pillarsDiffer = pillarsDiffer === 1;
    const { birthTime } = found;
    this.lacksTime = !/\d:\d\d$/.test(birthTime);
    // The picker opens at noon then.
    const opening = this.lacksTime && birthTime ? `${birthTime} 12:00` : birthTime;
    this.form.setData({ ...ArchiveParams.blank, ...found, birthTime: opening });
    makeAutoObservable(this, {}, { deep: false });
  }

  /** What its owner should look at. */
  get remark(): string | undefined {
    if (this.lacksTime) return t("请选择出生时间");
    return this.pillarsDiffer ? t("四柱与出生时间不符") : undefined;
  }

  /** 公历1990年3月5日, or nothing without a date. */
  get dateText(): string {
    const { birthTime, calendarType } = this.form.params;
    const [date = ""] = birthTime.split(" ");
    if (calendarType === 1) return t("农历") + tWords(lunarTimeText(date));
    const [year = "", month, day] = date.split("-");
    return date && t("公历@year年@month月@day日", { year, month: Number(month), day: Number(day) });
  }

  chooseTime = async () => {
    const { params } = this.form;
    await chooseTime(this.form);
    if (this.form.params === params) return;
    const { birthTime, calendarType, paipanType } = this.form.params;
    this.lacksTime = false;
    this.pillarsDiffer = false;
    this.pillars =
      paipanType === 1 ? pillarNames(this.form.params) : BaZiUtil.dateTimeToSiZhu(birthTime, calendarType).split(",");
  };
}
