import { clockText, lunarDayName, lunarMonthName, readBirthTime } from "#engines/bazi/index.ts";

/**
 * A casting time as people read it, whatever way of writing it was stored in. Throws when it cannot be read.
 * The calendar is 0 for solar and 1 for lunar.
 */
export function displayTime(text: string, calendarType: number): string {
  const solar = readBirthTime(text, calendarType === 1);
  if (calendarType !== 1) return clockText(solar);
  const { year, month, day } = solar.getLunar();
  return `${year}年${lunarMonthName(month)}${lunarDayName(day)} ${clockText(solar).slice(-5)}`;
}
