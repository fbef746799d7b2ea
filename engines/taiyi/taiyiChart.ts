/*
 * Builds the whole board of a moment. The pillars and the lunar date give the count, and the count
 * gives the ju, one of 72 in its 阳 or 阴 half. From the ju come the eyes and 太乙, from these the
 * three calculations, and from each calculation a pair of generals. Other spirits follow from the
 * count, the day and hour, or the year. All of them meet in one record, which spiritsIn reads the
 * other way round, by palace.
 */
import { type Birth, type BirthChart, birthChart, birthTerms, type Term } from "#engines/bazi/index.ts";
import { BRANCHES } from "#engines/calendarNames.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { type Lunar, Solar } from "#engines/lunar_calendar/index.ts";
import { at, modulo } from "#engines/modulo.ts";
import { accumulationOf } from "./accumulation.ts";
import { calculationFrom, generalsOf } from "./calculations.ts";
import { eyesOf, type Ju, taiyiNumber } from "./eyes.ts";
import { type LifeLimits, lifeLimits } from "./limits.ts";
import { LIFE, type TaiyiMethod } from "./method.ts";
import { numbered, type Palace } from "./palaces.ts";
import { isYangAt } from "./seasons.ts";
import { kingBase, needsOfYear, SPIRITS, type Spirit, spiritsOfCount } from "./spirits.ts";

export interface TaiyiChart extends BirthChart, Ju {
  readonly method: TaiyiMethod;
  /**
   * 10:30 on a 壬寅 day (38) gives 10 + 12 × 3 + 30 = 76, which is 16 in the sixty: 庚辰.
   */
  readonly minutePillar: SixtyCycle;
  readonly currentTerm: Term;
  readonly nextTerm: Term;
  /** The date of the calendar, which changes at midnight: the counts go by it. */
  readonly lunar: Lunar;
  /** 积数 */
  readonly accumulation: number;
  /** 主算, 客算, 定算 */
  readonly host: number;
  readonly guest: number;
  readonly fixed: number;
  /** Where each stands. One without a palace is missing. */
  readonly spirits: Readonly<Partial<Record<Spirit, Palace>>>;
  /** Of a birth, in 命法. */
  readonly limits?: LifeLimits;
}

/** The chart of a moment, or of the same one some hours later. `today` is Beijing's: a life is read as it stands then. */
export function taiyiChart(birth: Birth, method: TaiyiMethod, today: WallTime, offsetHour = 0): TaiyiChart {
  const chart = birthChart(birth, { ziShiWeiMing: method.ziShiWeiMing, xinNianQiShi: 1 }, offsetHour);
  const { moment, pillars } = chart;
  const [, , day, hour] = pillars;
  const [currentTerm, nextTerm] = birthTerms(chart.season).around;
  // 甲 and 己 days begin with the minute 甲戌; the hour does not count.
  const minutePillar = new SixtyCycle(10 + 12 * (day.index % 5) + moment.minute);
  const lunar = lunarOf(moment);

  const accumulation = accumulationOf({ moment, pillars, minutePillar, lunar }, method);
  // One is taken off before the division and put back after it, so that a full round gives 72 and
  // not 0.
  const ju: Ju = { ju: modulo(accumulation - 1, 72) + 1, isYang: isYangAt(method.panStyle, currentTerm, pillars) };
  // The styles from 0 to 4 have the same order as the pillars with the minute after them. 命法 takes
  // the year.
  const counted = method.panStyle === LIFE ? 0 : method.panStyle;
  const ruler = at(BRANCHES, ([...pillars, minutePillar][counted] as SixtyCycle).index);
  const eyes = eyesOf(ju, ruler);
  const taiyi = taiyiNumber(ju);
  const host = calculationFrom(eyes.文昌, taiyi);
  const guest = calculationFrom(eyes.始击, taiyi);
  const fixed = calculationFrom(eyes.定目, taiyi, true);
  const [主大, 主参] = generalsOf(host);
  const [客大, 客参] = generalsOf(guest);
  const [定大, 定参] = generalsOf(fixed);
  const limits = method.panStyle === LIFE ? limitsOf(chart, lunar, method, today) : undefined;

  // The record must name every spirit, so one that is forgotten does not compile. In 命法 the two
  // times of need come from the life.
  const palaces: Record<Spirit, Palace | undefined> = {
    ...eyes,
    君基: kingBase(day, hour),
    ...spiritsOfCount(accumulation),
    ...{ 主大, 主参, 客大, 客参, 定大, 定参 },
    ...(limits ? { 阳九: limits.yangNine.now, 百六: limits.hundredSix.now } : needsOfYear(lunar.year)),
    太乙: numbered(taiyi),
  };
  // Goes by SPIRITS to fix the order of the keys, and drops those without a palace.
  const spirits = Object.fromEntries(SPIRITS.flatMap((name) => (palaces[name] ? [[name, palaces[name]]] : [])));
  const season = { minutePillar, currentTerm, nextTerm, lunar };
  return { ...chart, ...season, ...ju, method, accumulation, host, guest, fixed, spirits, ...(limits && { limits }) };
}

const lunarOf = ({ year, month, day }: WallTime): Lunar => Solar.fromYmd(year, month, day).getLunar();

function limitsOf({ pillars }: BirthChart, birth: Lunar, { gender }: TaiyiMethod, today: WallTime): LifeLimits {
  const { year, month } = lunarOf(today);
  // The year of birth counts as one, and a birth after today stays at one. A leap month has a
  // negative number, hence the absolute value.
  return lifeLimits({ pillars, gender, age: Math.max(1, year - birth.year + 1), month: Math.abs(month) });
}

export const spiritsIn = (palace: Palace, { spirits }: Pick<TaiyiChart, "spirits">): Spirit[] =>
  SPIRITS.filter((spirit) => spirits[spirit] === palace);
