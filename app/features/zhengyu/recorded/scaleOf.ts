import type { ZhengyuChart } from "#engines/zhengyu/index.ts";

export function scaleOf(chart: ZhengyuChart, years: number): number {
  const at = years + chart.yearGone;
  let from = 0;
  for (const [i, { years: length }] of chart.periods.entries()) {
    const [s, l] = i === 0 ? [chart.yearGone, length - chart.yearGone] : [from, length];
    if (at < s + l) return 30 * i + (30 * (at - s)) / l;
    from = s + l;
  }
  return 360;
}
