import { t } from "#app/core/i18n/t.ts";
import type { YearAndAge } from "./palaceCells.ts";

/** 2024年35岁; children's ages read 9虚岁. */
export const yearAgeText = ({ year, age = 0 }: YearAndAge) =>
  `${year}${t("年")}${age}${age < 10 ? t("虚岁") : t("岁")}`;
