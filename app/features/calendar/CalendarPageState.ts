import { makeAutoObservable } from "mobx";
import { platform } from "#app/platform/platform.ts";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { type CalendarEntry, calendarsOf, monthOf } from "#engines/days/index.ts";
import { dayOf } from "#engines/localTime/index.ts";

export const FIRST_YEAR = 1500;
export const LAST_YEAR = 2100;
const FIRST_DAY = toDayNumber(FIRST_YEAR, 1, 1);
const LAST_DAY = toDayNumber(LAST_YEAR, 1, 1);
export const FIRST_MONTH = monthOf(FIRST_DAY);
export const LAST_MONTH = monthOf(LAST_DAY);

export const isInRange = (day: number) => day >= FIRST_DAY && day <= LAST_DAY;

/** The month in sight, and the day that is told about. */
export class CalendarPageState {
  selected = dayOf(platform.clock.local());
  month = monthOf(this.selected);

  constructor() {
    makeAutoObservable(this, {}, { deep: false });
  }

  get entries(): readonly CalendarEntry[] {
    return calendarsOf(this.selected);
  }

  /** Beyond the ends of the calendar nothing happens. */
  showMonth = (month: number) => {
    this.month = Math.min(LAST_MONTH, Math.max(FIRST_MONTH, month));
  };

  select = (day: number) => {
    this.selected = day;
    this.showMonth(monthOf(day));
  };

  goToday = () => this.select(dayOf(platform.clock.local()));
}
