import type { WallTime } from "#engines/localTime/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";

export const LunarDisplayUtil = {
  /** The next day at the same time when the hour from 23:00 counts as the next day. Another time may tell the hour. */
  adjustedForZiShiWeiMing(time: WallTime, ziShiWeiMing: boolean, { judgmentDateTime = time } = {}): WallTime {
    if (!ziShiWeiMing || !LunarDisplayUtil.isZiHour(judgmentDateTime)) return time;
    const { year, month, day } = Solar.fromYmd(time.year, time.month, time.day).nextDay(1);
    return { ...time, year, month, day };
  },

  isZiHour: ({ hour }: WallTime) => hour === 23,

  ymd: ({ year, month, day }: WallTime) => Solar.fromYmd(year, month, day).toYmd(),
};
