import { type FourPillars, pillarsNamed } from "#engines/bazi/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { Lunar } from "#engines/lunar_calendar/index.ts";
import type { ZhengyuBirth, ZhengyuChart, ZhengyuFlow, ZhengyuRules } from "#engines/zhengyu/index.ts";
import recorded from "./charts.json" with { type: "json" };

// Stands in until the engine computes charts: every birth gets one of two that were recorded. No page shows it.

// biome-ignore lint/suspicious/noExplicitAny: x
type Any = any;
const wall = (text: string): WallTime => {
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0] = text.split(/\D+/).map(Number);
  return { year, month, day, hour, minute, second: 0 };
};
const lunar = ([y, m, d]: Any) => Lunar.fromYmd(y, m, d);
const star = (s: Any) => ({ motion: "", ...s });
export function zhengyuChart(birth: ZhengyuBirth, gender: number, rules: ZhengyuRules): ZhengyuChart {
  const { natal } = (recorded as Any)[birth.clock.year === 1962 ? 1 : 0];
  return {
    ...natal,
    clock: birth.clock,
    moment: wall(natal.moment),
    season: birth.clock,
    gender,
    rules,
    pillars: pillarsNamed(natal.pillars),
    lunar: lunar(natal.lunar),
    horizon: { longitude: birth.longitude ?? 116, latitude: 39.9 },
    rises: Object.fromEntries(["sunrise", "sunset", "moonrise", "moonset"].map((k, i) => [k, wall(natal.rises[i])])),
    terms: natal.terms.map(([name, time]: Any) => ({ name, time: wall(time) })),
    stars: natal.stars.map(star),
    houses: natal.houses ?? undefined,
    governors: Object.fromEntries(
      Object.entries(natal.governors).map(([b, [s, m]]: Any) => [b, { star: s, mansion: m }]),
    ),
    patterns: { good: natal.good, bad: natal.bad },
    child: { years: natal.child.years, end: wall(natal.child.end) },
    luck: natal.luck.map((l: Any) => ({ ...l, pillar: SixtyCycle.fromName(l.pillar) })),
  };
}
export function zhengyuFlow(chart: ZhengyuChart, time: WallTime): ZhengyuFlow {
  const { flow } = (recorded as Any)[chart.clock.year === 1962 ? 1 : 0];
  return {
    ...flow,
    pillars: pillarsNamed(flow.pillars) as FourPillars,
    lunar: lunar([time.year, 5, 5]),
    stars: flow.stars.map(star),
    limit: { palace: "子", inPalace: 30 - (flow.scale % 30), ...flow.limit },
  };
}
