/*
 * Sets a later moment against a finished birth chart. The pillars, lunar date and sky are worked
 * out for the new time, while horizon, day or night, life palace and rules stay those of the
 * birth. The ages then drive the limits: they become a place among the life periods, and that
 * place becomes a degree in the palaces of the chart.
 */
import { instantOf } from "#engines/astronomy/index.ts";
import { fourPillars, lunarDayOf, minuteOf } from "#engines/bazi/index.ts";
import { BRANCHES } from "#engines/calendarNames.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import type { Lunar } from "#engines/lunar_calendar/index.ts";
import { at } from "#engines/modulo.ts";
import { luminaryPalace } from "./dayAndNight.ts";
import { fromPalaces, spotAt, toPalaces, widthOf } from "./frame.ts";
import { scaleOf } from "./lifePeriods.ts";
import { PALACES, STARS } from "./names.ts";
import { shenshaOfBranches } from "./shensha.ts";
import { skyOf } from "./skyOf.ts";
import { starsOf } from "./starsOf.ts";
import { transformationsOf, transformationTable } from "./transformations.ts";
import type { ZhengyuChart, ZhengyuFlow } from "./ZhengyuChart.ts";

/** What a later moment in Beijing adds to a chart. */
export function zhengyuFlow(chart: ZhengyuChart, time: WallTime): ZhengyuFlow {
  const { rules, life, horizon, isDay } = chart;
  const pillars = fourPillars(time, { ziShiWeiMing: rules.zishi, xinNianQiShi: 1 });
  const lunar = lunarDayOf(time, pillars);
  const birth = instantOf(chart.season).t;
  const sky = skyOf({ instant: instantOf(time), horizon, isDay, birth }, rules);
  const transformations = transformationsOf(pillars, life.palace, rules);
  return {
    pillars,
    lunar,
    stars: starsOf(sky, transformations, chart, birth),
    shensha: shenshaOfBranches(pillars, luminaryPalace(chart)),
    table: transformationTable(transformationsOf(chart.pillars, life.palace, rules), transformations, rules),
    // Nobody has an age before the birth.
    ...limitsOf(chart, minuteOf(time) < minuteOf(chart.season) ? chart : { moment: time, lunar, pillars }),
  };
}

type Now = Pick<ZhengyuChart, "moment" | "lunar" | "pillars">;
type Limits = Omit<ZhengyuFlow, "pillars" | "lunar" | "stars" | "shensha" | "table">;

function limitsOf(chart: ZhengyuChart, now: Now): Limits {
  const { rules, life, lunar, pillars } = chart;
  // Counted from 1 and stepping with the lunar year: a birth in lunar 2000 gives 4 in lunar 2003.
  const age = Math.max(now.lunar.getYear() - lunar.getYear(), 0) + 1;
  const exactAge = Math.max(yearsOf(now.moment) - yearsOf(chart.moment), 0);
  const lifeBranch = BRANCHES.indexOf(life.palace);
  // Pillar indices start anew after 59, which does no harm, since 60 is a multiple of 12: from 59
  // to 0 is −59, the same branch as one step.
  const birthdays =
    rules.xiaoxian === 1
      ? now.pillars[0].index - pillars[0].index
      : age - 1 - (isBeforeBirthday(lunar, now.lunar) ? 1 : 0);
  const smallLimit = at(BRANCHES, lifeBranch - birthdays);
  const scale = scaleOf(chart, exactAge);
  // The month limit equals the small limit in a month with the branch of the birth month and goes
  // back one branch with each later one. Ages past the table leave the flying limit on the life
  // palace. A scale of 45 is 1.5 palaces back from the end of the life palace, the middle of the
  // one before.
  return {
    age,
    exactAge,
    smallLimit,
    monthLimit: at(BRANCHES, pillars[1].index + BRANCHES.indexOf(smallLimit) - now.pillars[1].index),
    flyingLimit: at(BRANCHES, lifeBranch + (FLIGHTS[rules.suishu === 0 ? age : Math.floor(exactAge)] ?? 0)),
    period: Math.floor(scale / 30),
    scale,
    limit: spotAt(chart, fromPalaces(chart, PALACES.indexOf(life.palace) + 1 - scale / 30 - HAIR)),
    touched: touchedAt(chart, scale),
  };
}

/** A limit comes from the end of each palace, and where one ends it is still in it. */
const HAIR = 1e-9;

const yearsOf = ({ year, month, day }: WallTime) => year + month / 12 + day / 365.25;

function isBeforeBirthday(birth: Lunar, now: Lunar): boolean {
  const months = Math.abs(now.getMonth()) - Math.abs(birth.getMonth());
  if (now.getYear() <= birth.getYear()) return false;
  // A leap month has a negative number and follows the plain one, so the birthday is already over
  // in it: for a birth on 5/10, day 9 of month 5 is before it, day 9 of month −5 is not.
  return months < 0 || (months === 0 && now.getMonth() > 0 && now.getDay() < birth.getDay());
}

/** Stars within a degree and a half of the limit, each in its own palace. */
const touchedAt = (chart: ZhengyuChart, scale: number) =>
  STARS.filter((name) => {
    const longitude = chart.stars.find((star) => star.name === name)?.longitude ?? 0;
    const place = toPalaces(chart, longitude);
    // Both are shares of a palace, and the limit runs backwards: scale 10 puts it at 2/3, so a
    // star at 0.7 of a palace 30 degrees wide is 1 degree apart.
    const apart = (place % 1) - (1 - ((scale / 30) % 1));
    return Math.abs(apart) * widthOf(chart, Math.floor(place)) <= 1.5;
  });

/** 飞限: by how many branches the limit has flown from the life palace, by the age from 0 to 99. */
const FLIGHTS = [
  ...[0, 0, 6, 6, 5, 8, 0, 0, 6, 6],
  ...[4, 8, 0, 0, 6, 11, 11, 5, 5, 3],
  ...[7, 11, 11, 5, 5, 10, 10, 4, 4, 6],
  ...[2, 10, 10, 4, 4, 6, 9, 9, 3, 3],
  ...[1, 5, 9, 9, 3, 3, 1, 5, 9, 9],
  ...[3, 8, 8, 2, 2, 4, 0, 8, 8, 7],
  ...[7, 1, 1, 3, 11, 7, 6, 6, 0, 0],
  ...[10, 2, 6, 6, 0, 0, 10, 5, 5, 11],
  ...[11, 1, 4, 4, 10, 10, 3, 3, 9, 9],
  ...[7, 2, 2, 8, 8, 10, 1, 1, 7, 7],
];
