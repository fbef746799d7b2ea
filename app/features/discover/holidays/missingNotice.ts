import { t } from "#app/core/i18n/t.ts";
import { noticeYears } from "#engines/days/index.ts";

/** Why a year has no legal holidays: its notice is not in the table yet, or nobody keeps such old ones. */
export function missingNotice(year: number): string {
  const { first } = noticeYears();
  return year < first ? t("没有@year年以前的放假安排", { year: first }) : t("暂无@year年的放假安排", { year });
}
