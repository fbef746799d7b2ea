import { beijingDay, msaLonT } from "#engines/astronomy/index.ts";
import { remembered } from "#engines/remembered.ts";
import { LoopKairal } from "../culture/LoopKairal.ts";
import { LunarMonth } from "../lunar/LunarMonth.ts";
import { JulianDay } from "../solar/JulianDay.ts";
import type { SolarDay } from "../solar/SolarDay.ts";
import type { SolarTime } from "../solar/SolarTime.ts";

const MONTH_LENGTH = 29.53058886;
/** The day of the new moon from which lunations are counted, 2000-01-07. */
const FIRST_NEW_MOON = 2451551;

/** The moment, in Beijing time, at which the Moon is `quarter` right angles ahead of the Sun. */
const quarterMoment = remembered((quarter) => beijingDay(msaLonT((quarter * Math.PI) / 2) * 36525));

/** One of the eight phases of the Moon in a lunar month. */
export class Phase extends LoopKairal {
  static readonly names = ["新月", "蛾眉月", "上弦月", "盈凸月", "满月", "亏凸月", "下弦月", "残月"];

  readonly lunarYear: number;
  /** Negative for a leap month. */
  readonly lunarMonth: number;

  /** Any index is accepted and carried into the months. */
  constructor(lunarYear: number, lunarMonth: number, index: number) {
    super(Phase.names, index);
    const month = new LunarMonth(lunarYear, lunarMonth).next(Math.floor(index / Phase.names.length));
    this.lunarYear = month.year;
    this.lunarMonth = month.getMonthWithLeap();
  }

  next(n: number): Phase {
    return new Phase(this.lunarYear, this.lunarMonth, this.index + n);
  }

  /** The first day. 蛾眉月, 盈凸月, 亏凸月 and 残月 follow the day of the quarter before them. */
  getSolarDay(): SolarDay {
    return this.getStartSolarTime()
      .getSolarDay()
      .next(this.index % 2);
  }

  /** Old calendars began some months a day beside the new moon, so the nearest one is meant. */
  private getStartSolarTime(): SolarTime {
    const firstDay = new LunarMonth(this.lunarYear, this.lunarMonth).getFirstDayNumber();
    const lunation = Math.round((firstDay - FIRST_NEW_MOON) / MONTH_LENGTH);
    return JulianDay.fromJ2000(quarterMoment(4 * lunation + Math.floor(this.index / 2))).getSolarTime();
  }
}
