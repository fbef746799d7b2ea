import { makeAutoObservable } from "mobx";
import { Today } from "#app/core/timers/Today.ts";
import { readSolarTime } from "#app/records/timePicker/solarTime.ts";
import {
  buildYearGroups,
  type DiscoverHolidayTab,
  type DiscoverHolidayYearGroup,
  type DiscoverLegalHolidayItem,
  lastPassedItem,
} from "#engines/days/index.ts";
import { dayOf } from "#engines/localTime/index.ts";

/** The lists of holidays and the like around a day. */
export class DiscoverHolidayPageState {
  tab: DiscoverHolidayTab = "legal";
  private readonly chosen: number | undefined;
  private readonly today = new Today();

  /** An unreadable date means today. */
  constructor(date: string) {
    const time = readSolarTime(date);
    this.chosen = time && dayOf(time);
    makeAutoObservable(this, {}, { deep: false });
  }

  /** The day that the lists are seen from. */
  private get day(): number {
    return this.chosen ?? this.today.day;
  }

  get groups(): readonly DiscoverHolidayYearGroup[] {
    return buildYearGroups(this.tab, this.day);
  }

  /** The list opens at this entry, so that what is to come stands right below it. */
  get lastPassed(): DiscoverLegalHolidayItem | undefined {
    return lastPassedItem(this.groups, this.day);
  }

  select(tab: DiscoverHolidayTab) {
    this.tab = tab;
  }

  dispose() {
    this.today.dispose();
  }
}
