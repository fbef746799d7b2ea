import { makeAutoObservable } from "mobx";
import { PlateArrangementApi } from "#app/core/api/PlateArrangementApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { outliveReload } from "#app/core/outliveReload.ts";
import { randomUuid } from "#app/core/randomUuid.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { Once } from "#app/core/tasks/Once.ts";
import type { YearGanZhi } from "#contract/lifeYears.ts";
import { DA_XIAN, DA_YUN, FOUR_PILLARS, LIU_NIAN, type LifeEvent, ZIWEI } from "#contract/notes.ts";
import type { ShownRecord } from "../../detail/ShownRecord.ts";
import { YearList } from "./YearList.ts";

/** A life event while it is written. */
export class LifeEventDraft {
  type: string;
  content: string;
  /** What it belongs to: a flowing year or a period. */
  yearType: number;
  /** The kind of periods that this record's page counts. */
  readonly periodType: typeof DA_YUN | typeof DA_XIAN;
  private readonly lists: ReadonlyMap<number, YearList>;
  /** However often it is sent, it makes one event. */
  private key = randomUuid();
  private readonly saving = new Once();
  readonly dispose: () => void;

  constructor(
    private readonly record: ShownRecord,
    /** An event that is changed, or what is known of a new one. */
    private readonly event: Partial<LifeEvent>,
    /** The decades of a Ziwei chart, which only the app counts. */
    decades?: readonly YearGanZhi[],
  ) {
    this.type = event.type ?? "";
    this.content = event.content ?? "";
    this.periodType = decades ? DA_XIAN : DA_YUN;
    this.yearType = event.yearType ?? (decades ? DA_XIAN : LIU_NIAN);
    const { archiveId } = record;
    const { year, ganZhi } = event;
    const first = year === undefined || ganZhi === undefined ? undefined : { year, ganZhi };
    const listOf = (yearType: number) => {
      const ask = async () => {
        if (yearType === DA_XIAN) return decades;
        const { data } = await PlateArrangementApi.eventYear({ archiveId, yearType });
        // Whom a year meets among the four pillars says nothing beside a Ziwei chart.
        return decades ? data?.map(({ year, ganZhi, check }) => ({ year, ganZhi, check })) : data;
      };
      return [yearType, new YearList(ask, yearType === this.yearType ? first : undefined)] as const;
    };
    this.lists = new Map([listOf(this.periodType), listOf(LIU_NIAN)]);
    makeAutoObservable(this, {}, { deep: false });
    this.dispose = outliveReload(
      `event ${archiveId} ${event.id || "new"} ${this.periodType}`,
      () => {
        const { type, content, key, yearType, years } = this;
        return this.isChanged ? { type, content, key, yearType, year: years.chosen ?? years.first } : undefined;
      },
      ({ year, ...typed }) => {
        Object.assign(this, typed);
        this.years.first = year;
      },
    ).forget;
    void this.years.load();
  }

  get isNew(): boolean {
    return !this.event.id;
  }

  get years(): YearList {
    return this.lists.get(this.yearType) as YearList;
  }

  get isChanged(): boolean {
    return this.content !== (this.event.content ?? "");
  }

  changeYearType(yearType: number) {
    this.yearType = yearType;
    void this.years.load();
  }

  /** True when the server has it. What it refuses stays as it was written. */
  async save(): Promise<boolean> {
    const { record, type, content, yearType, key, event } = this;
    const { chosen, state } = this.years;
    if (!type) return refuse(t("请选择事件类型"));
    if (!chosen) return refuse(state === "done" ? t("没有可选年份") : t("年份尚未加载，请稍候"));
    const source = this.periodType === DA_XIAN ? ZIWEI : FOUR_PILLARS;
    const { year, ganZhi } = chosen;
    const answer = await this.saving.run(() =>
      PlateArrangementApi.saveOrUpdateMemberArchiveEvent({
        ...{ archiveId: record.archiveId, source, key, id: event.id ?? "" },
        ...{ year, ganZhi, content, type, yearType },
      }),
    );
    if (answer?.success) record.savedNotes++;
    else if (answer) SnackbarUtil.showError(answer.msg || t("保存失败，请重试"));
    return answer?.success ?? false;
  }
}

function refuse(reason: string): false {
  SnackbarUtil.showInfo(reason);
  return false;
}
