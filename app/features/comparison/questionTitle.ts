import { t } from "#app/core/i18n/t.ts";

/** 婚姻合盘, and nothing more behind a question that says so itself. */
export const questionTitle = (question: string): string =>
  question.endsWith("合盘") ? t(question) : t(question) + t("合盘");
