import { makeAutoObservable } from "mobx";
import { platform } from "#app/platform/platform.ts";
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
  /** The day that the lists are seen from. */
  private readonly day: number;

  /** An unreadable date means today. */
  constructor(date: string) {
    this.day = dayOf(readSolarTime(date) ?? platform.clock.local());
    makeAutoObservable(this, {}, { deep: false });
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
}
