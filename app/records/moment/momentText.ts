import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { lunarTimeText } from "#contract/archive.ts";

/** When a question was put, in the calendar in which that was picked: 公历2024-02-14 16:35, 农历2024年正月初五 16:35 */
export const momentText = (time: string, calendarType: number): string =>
  calendarType === 1 ? t("农历") + tWords(lunarTimeText(time)) : t("公历") + time;
