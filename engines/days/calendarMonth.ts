import { SixtyCycle, SolarDay } from "#engines/kairal/index.ts";
import { remembered } from "#engines/remembered.ts";
import { firstDayOf, isDisplayableDate, isSupportedDate, monthGrid, monthOf, weekStart } from "./calendarPages.ts";
import { festivalOrTerm, getLegalHolidayBadge } from "./dayLabels.ts";

/** A day as the calendar shows it. */
export interface CalendarDay {
  readonly day: number;
  readonly month: number;
  /** The number in its month. */
  readonly number: number;
  readonly label: string;
  /** The label is a festival or a solar term. */
  readonly isHighlighted: boolean;
  readonly pillar: string;
  readonly badge: "休" | "班" | undefined;
  /** The day belongs to a neighbour of the month that the page shows. */
  readonly isOutside: boolean;
  readonly isSupported: boolean;
}

/** The 42 cells of a month's page, by the months since the year 1. Days before the calendar begins have none. */
export const calendarMonth = remembered((month): readonly (CalendarDay | undefined)[] =>
  monthGrid(firstDayOf(month)).map((day) => (isDisplayableDate(day) ? calendarDay(day, month) : undefined)),
);

/** The seven cells of a day's week, whatever their months. */
export function calendarWeek(day: number): readonly (CalendarDay | undefined)[] {
  const month = monthOf(day);
  const row = weekStart(day) - weekStart(firstDayOf(month));
  return calendarMonth(month)
    .slice(row, row + 7)
    .map((each) => each && { ...each, isOutside: false });
}

function calendarDay(day: number, month: number): CalendarDay {
  const solarDay = SolarDay.fromDayNumber(day);
  const isSupported = isSupportedDate(day);
  const special = festivalOrTerm(solarDay);
  return {
    day,
    month: solarDay.month,
    number: solarDay.day,
    label: special ?? solarDay.getLunarDay().getName(),
    isHighlighted: isSupported && special !== undefined,
    pillar: SixtyCycle.ofDay(day).getName(),
    badge: isSupported ? getLegalHolidayBadge(solarDay) : undefined,
    isOutside: monthOf(day) !== month,
    isSupported,
  };
}
