import { t, text } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import type { ShownChart } from "./ShownChart.ts";

const weekdays = [
  text("星期日"),
  text("星期一"),
  text("星期二"),
  text("星期三"),
  text("星期四"),
  text("星期五"),
  text("星期六"),
];
const shortWeekdays = [
  text("周日"),
  text("周一"),
  text("周二"),
  text("周三"),
  text("周四"),
  text("周五"),
  text("周六"),
];

/** The chosen time in a line: 流年：2025 乙巳年 虚岁25岁. Empty until a year is chosen. */
export function flowSummary({ chart, selection }: Pick<ShownChart, "chart" | "selection">): string {
  const { yearly, monthly, daily, hourly } = selection;
  if (!yearly) return "";
  const { label: year, ganZhi = "", age = "" } = yearly;
  const day = (hourly ?? daily)?.startDate;
  if (!day) {
    if (!monthly) return t("紫微流年摘要", { year, ganZhi, age });
    const month = tWords(monthly.label) + (monthly.leapHalfLabel ?? "");
    return chart.config.monthBasis === 1
      ? t("紫微节气流月摘要", { year, ganZhi, month })
      : t("紫微流月摘要", { year, ganZhi, month });
  }
  const date = { year: day.year, month: day.month, day: day.day };
  const weekday = (names: readonly string[]) => t(names[day.getWeek()] ?? "");
  return hourly
    ? t("紫微流时公历摘要", { ...date, weekday: weekday(shortWeekdays), hour: tWords(hourly.label) })
    : t("紫微流日公历摘要", { ...date, weekday: weekday(weekdays) });
}
