import { t } from "#app/core/i18n/t.ts";
import { twoDigits } from "#engines/civilCalendar/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";

/** 2026年06月19日 12:00 */
export const shownMoment = ({ year, month, day, hour, minute }: WallTime) =>
  t("@year年@month月@day日 @time", {
    year: String(year).padStart(4, "0"),
    month: twoDigits(month),
    day: twoDigits(day),
    time: `${twoDigits(hour)}:${twoDigits(minute)}`,
  });
