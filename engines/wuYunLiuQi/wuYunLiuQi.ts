import { pillarOfYear, termMinute, timeOfMinute } from "#engines/bazi/index.ts";
import { TERM_NAMES } from "#engines/calendarNames.ts";
import { Element } from "#engines/kairal/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { modulo } from "#engines/modulo.ts";
import { type Relation, relationOf } from "./relationOf.ts";

/** A part of a year: the host that comes in every year, and the guest of this one. */
export interface Step extends Relation {
  /** 初之运, 初之气 */
  readonly name: string;
  readonly host: string;
  readonly guest: string;
  readonly start: WallTime;
  /** Its last minute. */
  readonly end: WallTime;
}

/** The year of a moment, from one 大寒 to the next, with its five movements and its six qi. */
export interface WuYunLiuQi {
  /** 丙午 */
  readonly year: string;
  readonly animal: string;
  /** 水运太过 */
  readonly daYun: string;
  /** 肾、膀胱 */
  readonly organs: string;
  readonly siTian: string;
  readonly zaiQuan: string;
  readonly solarTerm: string;
  readonly yun: readonly Step[];
  /** Which one runs, counted from 0. */
  readonly yunNow: number;
  readonly qi: readonly Step[];
  readonly qiNow: number;
}

/** The great movement of a year by its stem, from 甲 on. */
export const DA_YUN = [
  ...["土运太过", "金运不及", "水运太过", "木运不及", "火运太过"],
  ...["土运不及", "金运太过", "水运不及", "木运太过", "火运不及"],
];
const YUN = ["初之运", "二之运", "三之运", "四之运", "终之运"];
const QI = ["初之气", "二之气", "三之气", "四之气", "五之气", "终之气"];
/** In the order in which they are hosts. */
export const SIX_QI = ["厥阴风木", "少阴君火", "少阳相火", "太阴湿土", "阳明燥金", "太阳寒水"];
/** In the order of the guests earth comes before the second fire. */
const GUESTS = ["厥阴风木", "少阴君火", "太阴湿土", "少阳相火", "阳明燥金", "太阳寒水"];
const ORGANS = ["肝、胆", "心、小肠", "脾、胃", "肺、大肠", "肾、膀胱"];

/** 大寒 among the terms of a year, and how many of them a qi has. */
const GREAT_COLD = 2;
const TERMS_OF_QI = 4;
/** A fifth of 365¼ days. */
const MINUTES_OF_YUN = 105_192;

/** The five movements and six qi at a minute in Beijing, by which the solar terms are counted. */
export function wuYunLiuQi(minute: number): WuYunLiuQi {
  const calendarYear = timeOfMinute(minute).year;
  const year = minute < termMinute(24 * calendarYear + GREAT_COLD) ? calendarYear - 1 : calendarYear;
  const term = 24 * year + GREAT_COLD;
  const [start, end] = [termMinute(term), termMinute(term + 24)];

  const pillar = pillarOfYear(year);
  const [stem, branch] = [pillar.getHeavenStem(), pillar.getEarthBranch()];
  const daYun = DA_YUN[stem.index] as string;
  const element = Element.fromName(daYun.charAt(0));
  const guestYun = YUN.map((_, i) => element.next(i).getName());
  const guestQi = QI.map((_, i) => GUESTS[modulo(branch.index + i - 1, 6)] as string);

  const startsOfYun = YUN.map((_, i) => start + i * MINUTES_OF_YUN);
  const startsOfQi = QI.map((_, i) => termMinute(term + i * TERMS_OF_QI));
  const termsPassed = TERM_NAMES.findLastIndex((_, i) => termMinute(term + i) <= minute);
  const nowIn = (starts: readonly number[]) => starts.findLastIndex((each) => each <= minute);
  return {
    year: pillar.getName(),
    animal: branch.getZodiac().getName(),
    daYun,
    organs: ORGANS[element.index] as string,
    siTian: guestQi[2] as string,
    zaiQuan: guestQi[5] as string,
    solarTerm: TERM_NAMES[(GREAT_COLD + termsPassed) % 24] as string,
    yun: stepsOf(YUN, Element.names, guestYun, [...startsOfYun, end]),
    yunNow: nowIn(startsOfYun),
    qi: stepsOf(QI, SIX_QI, guestQi, [...startsOfQi, end]),
    qiNow: nowIn(startsOfQi),
  };
}

/** The steps of a year between these minutes. */
const stepsOf = (
  names: readonly string[],
  hosts: readonly string[],
  guests: readonly string[],
  borders: readonly number[],
): Step[] =>
  names.map((name, i) => {
    const [host, guest] = [hosts[i] as string, guests[i] as string];
    const [start, next] = [borders[i] as number, borders[i + 1] as number];
    return { name, host, guest, ...relationOf(host, guest), start: timeOfMinute(start), end: timeOfMinute(next - 1) };
  });
