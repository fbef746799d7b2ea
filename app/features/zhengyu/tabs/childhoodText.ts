import { t } from "#app/core/i18n/t.ts";

/** 18年8个月17天 for 18.716 years, and 约19年 when the hour of the birth is unknown. */
export function childhoodText(years: number, hourUnknown: 1 | undefined): string {
  if (hourUnknown) return t("约@years年", { years: Math.round(years) });
  const months = (years % 1) * 12;
  const [n, m, d] = [years, months, (months % 1) * 30].map(Math.floor) as [number, number, number];
  return t("@years年@months个月@days天", { years: n, months: m, days: d });
}
