import type { KeyboardEvent } from "react";
import { flushSync } from "react-dom";
import { fromDayNumber } from "#engines/civilCalendar/index.ts";
import { isSupportedDate } from "#engines/days/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";

const STEPS: Readonly<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -7, ArrowDown: 7 };
const MONTHS: Readonly<Record<string, number>> = { PageUp: -1, PageDown: 1 };

/** Arrow keys walk the days of a calendar and page keys its months. `look` brings the page of a day into sight. */
export function walkDays(event: KeyboardEvent<HTMLElement>, look: (day: number) => void) {
  const day = Number((event.target as HTMLElement).dataset.day);
  const next = day && dayAfter(event.key, day);
  if (!next) return;
  event.preventDefault();
  if (!isSupportedDate(next)) return;
  flushSync(() => look(next));
  // A month shows the first days of the next one too.
  const cells = event.currentTarget.querySelectorAll<HTMLElement>(`[data-day="${next}"]`);
  [...cells].find((cell) => !cell.closest("[inert]"))?.focus();
}

function dayAfter(key: string, day: number): number | undefined {
  const step = STEPS[key];
  if (step) return day + step;
  const months = MONTHS[key];
  return months && Solar.fromYmd(...fromDayNumber(day)).nextMonth(months).dayNumber;
}
