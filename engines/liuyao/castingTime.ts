import { lunarDayName, lunarMonthName, readBirthTime } from "#engines/bazi/index.ts";

/**
 * A casting time as people read it, whatever way of writing it was stored in. Throws when it cannot be read.
 * The calendar is 0 for solar and 1 for lunar.
 */
export function displayTime(text: string, calendarType: number): string {
  const solar = readBirthTime(text, calendarType === 1);
  const [date, clock] = solar.toYmdHms().slice(0, -3).split(" ");
  if (calendarType !== 1) return `${date} ${clock}`;
  const { year, month, day } = solar.getLunar();
  return `${year}年${lunarMonthName(month)}${lunarDayName(day)} ${clock}`;
}
