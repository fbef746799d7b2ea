/*
 * Builds the whole natal chart in one pass, each step feeding the next. Clock and place give the
 * instant, the horizon and the pillars. Day or night must be settled before the sky, and the Sun's
 * longitude before the frame, by which the life palace is then found. Only after that can the
 * stars be put in palaces and the periods be counted.
 */
import { type Horizon, instantOf } from "#engines/astronomy/index.ts";
import { beijingTime, birthChart, clockOffset, lunarDayOf } from "#engines/bazi/index.ts";
import { isBornByDay, luminaryPalace, risesOf } from "./dayAndNight.ts";
import { spotAt } from "./frame.ts";
import { frameOf } from "./frameOf.ts";
import { housesOf } from "./houses.ts";
import { bodyOf, lifeOf } from "./lifeAndBody.ts";
import { childOf, periodsOf, yearGoneOf } from "./lifePeriods.ts";
import { luckDecades } from "./luckDecades.ts";
import type { StarName } from "./names.ts";
import { patternsOf } from "./patterns.ts";
import { governorsOf } from "./schemes.ts";
import { shenshaOfBranches } from "./shensha.ts";
import { risingAt, skyOf } from "./skyOf.ts";
import { natalStarsOf, starsOf } from "./starsOf.ts";
import { placeAmongTerms, termsAround } from "./terms.ts";
import { transformationsOf } from "./transformations.ts";
import type { Spot, ZhengyuBirth, ZhengyuChart } from "./ZhengyuChart.ts";
import type { ZhengyuRules } from "./ZhengyuRules.ts";

const BEIJING: Horizon = { longitude: 116.38, latitude: 39.9 };

/** Whose place is unknown, is taken to be born in Beijing, or as far from there as the clocks of the birth were. */
function horizonOf(birth: ZhengyuBirth): Horizon {
  const { longitude, latitude = BEIJING.latitude } = birth;
  // Summer time is left out, since its hour would shift the place by 15 degrees. An offset that
  // cannot be told counts as 480 minutes, the clock of Beijing.
  const ahead = clockOffset({ ...birth, summerTime: false }) ?? 480;
  // Four minutes of the clock are one degree: an offset of 540 gives 116.38 + 60 / 4 = 131.38. A
  // longitude that is given wins, even when the latitude still falls back to Beijing's.
  return { longitude: longitude ?? BEIJING.longitude + (ahead - 480) / 4, latitude };
}

/**
 * The chart of the seven luminaries and the four remainders, of a birth or of the same one some hours later. Throws when
 * there was no such time.
 */
export function zhengyuChart(stored: ZhengyuBirth, gender: number, rules: ZhengyuRules, offsetHour = 0): ZhengyuChart {
  const times = birthChart(stored, { ziShiWeiMing: rules.zishi, xinNianQiShi: 1 }, offsetHour);
  const { clock, moment, season, pillars } = times;
  // From here on the clock that birthChart gave back replaces the stored one, so that instant and
  // horizon go with the same hour as the pillars.
  const birth = { ...stored, clock };
  // A time that was found for given pillars is standard time already.
  const beijing = beijingTime(birth.pillars ? { ...birth, summerTime: false } : birth);
  const instant = instantOf(beijing);
  const horizon = horizonOf(birth);
  const lunar = lunarDayOf(moment, pillars);
  const rises = risesOf({ ...times, beijing }, horizon);
  const isDay = isBornByDay({ ...times, beijing }, horizon, rules);

  const sky = skyOf({ instant, horizon, isDay }, rules);
  // A star that the sky lacks yields 0, which looks like a real longitude. 日, 月 and 孛 are in every
  // sky, but 华 is not.
  const longitudeOf = (name: StarName) => sky.find((star) => star.name === name)?.longitude ?? 0;
  const sun = longitudeOf("日");
  const frame = frameOf({ moment, t: instant.t, sun, season: placeAmongTerms(season, rules) }, rules);
  // Only the life palace gets the ascendant of latitude 0 here; the 升 among the stars keeps the
  // real horizon.
  const ascendant = risingAt(instant, rules.liming === 4 ? { ...horizon, latitude: 0 } : horizon, rules);
  const life = lifeOf({ pillars, rises, sun, ascendant }, frame, rules);

  const parts = { ...times, ...frame, gender, rules, lunar, life };
  const stars = natalStarsOf(starsOf(sky, transformationsOf(pillars, life.palace, rules), parts, instant.t));
  const child = childOf(parts, sun);
  // The sky holds 华 only when the chosen stem scheme has it, yet a governor scheme may name it
  // regardless, so it is reckoned here as the point opposite 孛.
  const spotOf = (name: StarName): Spot => spotAt(frame, name === "华" ? longitudeOf("孛") + 180 : longitudeOf(name));
  return {
    ...parts,
    horizon,
    terms: termsAround(season, rules),
    rises,
    isDay,
    stars,
    body: bodyOf(longitudeOf("月"), { pillars, rises }, frame, rules),
    houses: rules.gongzhi === 1 ? housesOf(life, rules, instant.t) : undefined,
    governors: governorsOf(rules, spotOf),
    shensha: shenshaOfBranches(pillars, luminaryPalace({ stars, isDay })),
    patterns: patternsOf({ stars, life, pillars, lunar, isDay }),
    child,
    periods: periodsOf(parts, child.years),
    yearGone: yearGoneOf(lunar),
    luck: luckDecades(parts),
  };
}
