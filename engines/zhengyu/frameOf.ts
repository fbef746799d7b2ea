import { eclipticAt, mansionStarsAt, obliquity, toDegrees, toRadians, turned } from "#engines/astronomy/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { modulo } from "#engines/modulo.ts";
import { type Frame, toPalaces } from "./frame.ts";
import { MANSION_WIDTHS, TERM_WIDTHS } from "./mansionWidths.ts";
import type { ZhengyuRules } from "./ZhengyuRules.ts";

/** What the chart systems go by. */
interface FrameBirth {
  /** The charted date. */
  readonly moment: WallTime;
  /** The same in centuries from J2000. */
  readonly t: number;
  /** Where the Sun stands. */
  readonly sun: number;
  /** How far the Sun is among the 24 solar terms from 春分 on, 1.5 being the middle between 清明 and 谷雨. */
  readonly season: number;
}

const PRECESSION_A_YEAR = 50.288 / 3600;

/** The degrees by which the equinox has gone back since a year; the one before 1 is −1. */
const precessionSince = (returnYear: number, year: number) =>
  (year - (returnYear < 0 ? returnYear + 1 : returnYear)) * PRECESSION_A_YEAR;

/** Where each begins when they follow each other with these widths. */
function startsOf(start: number, widths: readonly number[]): number[] {
  let next = start;
  return widths.map((width) => {
    const here = next;
    next += width;
    return here;
  });
}

/** Where the chart system of a birth has its palaces and mansions. */
export function frameOf(birth: FrameBirth, rules: ZhengyuRules): Frame {
  const { palaces, mansions } = systemOf(birth, rules);
  const widths = rules.gongdu ?? Array.from({ length: 12 }, () => 30);
  const inTurn = (degree: number) => modulo(degree, 360);
  return {
    palaceStarts: startsOf(palaces - (rules.diGongGongZhi === 1 ? 15 : 0), widths).map(inTurn),
    mansionStarts: mansions.map(inTurn),
  };
}

/** Where 戌 begins, and where each mansion does. */
function systemOf(birth: FrameBirth, rules: ZhengyuRules): { palaces: number; mansions: readonly number[] } {
  const { moment, t } = birth;
  const isEcliptic = rules.hc === 1;
  const widths = MANSION_WIDTHS[isEcliptic ? "黄道" : "赤道"];
  const stars = () => mansionStars(t, isEcliptic);
  switch (rules.pz) {
    case 0: {
      const shift = unevenSun(birth, isEcliptic) - birth.sun;
      return { palaces: (isEcliptic ? 7.6113 : 7.056) - shift, mansions: startsOf(-3 - shift, widths) };
    }
    case 1:
    case 5: {
      const sidereal = siderealShift(moment);
      const mansions = startsOf(
        (isEcliptic ? 3.1537 : 3.7083) + sidereal,
        rules.pz === 1 ? MANSION_WIDTHS.星学大成 : widths,
      );
      return { palaces: 13.765 + sidereal, mansions };
    }
    case 2:
      return { palaces: 0, mansions: stars() };
    case 3:
      return { palaces: 0, mansions: startsOf(isEcliptic ? -10.6113 : -10.0567, widths) };
    case 4:
      return {
        palaces: 0,
        mansions: startsOf(isEcliptic ? 3.1537 + siderealShift(moment) : (stars()[0] as number), widths),
      };
    case 6:
      return zhengSystem(t, isEcliptic);
    case 7:
    case 8:
      return { palaces: 0, mansions: startsOf(0, widths) };
    case 9:
      return { palaces: precessionSince(rules.mingjiReturnYear, moment.year), mansions: stars() };
    case 10: {
      const shift = precessionSince(rules.mingjiReturnYear, 2000);
      return { palaces: 0, mansions: mansionStars(0, isEcliptic).map((start) => start - shift) };
    }
  }
}

function mansionStars(t: number, isEcliptic: boolean, older = false): number[] {
  const tilt = obliquity(t);
  return mansionStarsAt(t, older).map((place) => toDegrees((isEcliptic ? place : turned(place, tilt)).longitude));
}

/** How far fixed stars have moved on since the year for which the old tables hold. */
const siderealShift = ({ year, month, day }: WallTime) =>
  (year + (month - 1) / 12 + day / 365.25 - 2000.2222) * PRECESSION_A_YEAR;

/** 果老星宗 lets the Sun go through the solar terms at its own pace. */
function unevenSun({ season }: FrameBirth, isEcliptic: boolean): number {
  const widths = TERM_WIDTHS[isEcliptic ? "黄道" : "赤道"];
  const passed = Math.floor(season);
  const before = widths.slice(0, passed).reduce((sum, width) => sum + width, 0);
  return before + (season - passed) * (widths[passed] as number);
}

const [TURTLE_BEAK, THREE_STARS, EMPTINESS] = [6, 7, 25] as const;

/** 郑案今宿: palaces of equal right ascension begin from 虚, and the mansions are measured by them. */
function zhengSystem(t: number, isEcliptic: boolean): { palaces: number; mansions: readonly number[] } {
  const stars = mansionStars(t, false, isEcliptic);
  const [first = 0, second = 0] = [stars[TURTLE_BEAK], stars[THREE_STARS]];
  // The sky has exchanged 觜 and 参 in some centuries.
  if (first > second) [stars[TURTLE_BEAK], stars[THREE_STARS]] = [second, first];
  const palaces = (stars[EMPTINESS] as number) + (6 * 360) / 365.25 - 315;
  if (!isEcliptic) return { palaces, mansions: stars };
  const tilt = obliquity(t);
  const onEcliptic = (rightAscension: number) => toDegrees(eclipticAt(toRadians(rightAscension), tilt));
  const borders = Array.from({ length: 12 }, (_, i) => onEcliptic(palaces + 30 * i));
  const measured = { palaceStarts: borders, mansionStarts: [] };
  return { palaces, mansions: stars.map((star) => palaces + 30 * toPalaces(measured, onEcliptic(star))) };
}
