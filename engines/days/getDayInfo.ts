import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { SixtyCycleDay, SolarDay, type SolarTerm, SolarTime } from "#engines/kairal/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";

/** What suits a day, and what does not. */
export interface DiscoverDayYiJi {
  readonly yi: readonly string[];
  readonly ji: readonly string[];
}

/** The change of the month's pillar on the day of a term that opens a month. */
export interface DiscoverMonthTransitionHint {
  /** The moment of the term, HH:mm:ss. */
  readonly timeText: string;
  /** The pillar on the other side of that moment. */
  readonly monthGanZhi: string;
  readonly isUpcoming: boolean;
}

export interface DiscoverDayInfo extends DiscoverDayYiJi {
  /** 闰四月十五 */
  readonly lunarLabel: string;
  /** 甲辰年 丙寅月 甲辰日 庚午时; the year and the month change at the moment of their term. */
  readonly ganZhiLine: string;
  readonly monthTransitionHint: DiscoverMonthTransitionHint | undefined;
}

/** What the almanac advises on a day, and what it forbids. */
export function almanacYiJi(day: number): DiscoverDayYiJi {
  const pillars = SixtyCycleDay.fromSolarDay(SolarDay.fromDayNumber(day));
  return { yi: pillars.getRecommends().map(String), ji: pillars.getAvoids().map(String) };
}

/** What the almanac says of a moment and its day. */
export function getDayInfo({ year, month, day, hour, minute, second }: WallTime): DiscoverDayInfo {
  const moment = SolarTime.fromYmdHms(year, month, day, hour, minute, second);
  const lunarDay = moment.getSolarDay().getLunarDay();
  const pillars = moment.getSixtyCycleHour();
  return {
    lunarLabel: `${lunarDay.getLunarMonth().getName()}${lunarDay.getName()}`,
    ganZhiLine: `${pillars.getYear()}年 ${pillars.getMonth()}月 ${lunarDay.getSixtyCycle()}日 ${pillars.getSixtyCycle()}时`,
    ...almanacYiJi(toDayNumber(year, month, day)),
    monthTransitionHint: buildMonthTransitionHint(moment),
  };
}

function buildMonthTransitionHint(moment: SolarTime): DiscoverMonthTransitionHint | undefined {
  const day = moment.getSolarDay();
  const term = day.getTerm();
  const last = term.index % 2 === 1 ? term : term.next(-1);
  // Old almanacs put a term up to two days away from its moment.
  const opening = [last, last.next(2)].find((each) => dateOf(each) === day.getDayNumber());
  if (!opening) return undefined;
  const change = opening.getJulianDay().getSolarTime();
  const isUpcoming = moment.isBefore(change);
  return {
    timeText: change.getName(),
    monthGanZhi: change
      .next(isUpcoming ? 0 : -1)
      .getSixtyCycleHour()
      .getMonth()
      .getName(),
    isUpcoming,
  };
}

const HALF_A_SECOND = 0.5 / 86400;

/** The date of a term's moment, which counts to the nearest second. */
const dateOf = (term: SolarTerm) => Math.round(term.getJulianDay().day + HALF_A_SECOND);
