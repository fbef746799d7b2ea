import { t } from "#app/core/i18n/t.ts";
import { noticeYears } from "#engines/days/index.ts";

/** Why a year has no legal holidays: its notice has not come yet, or nobody keeps such old ones. */
export function missingNotice(year: number): string {
  const { first } = noticeYears();
  return year < first ? t("没有@year年以前的放假安排", { year: first }) : t("@year年放假安排尚未公布", { year });
}
