import { lunarDayOf } from "#engines/bazi/index.ts";
import { toDayNumber } from "#engines/civilCalendar/index.ts";
import { dayAt } from "../readings/moments.ts";
import type { Found, Talk } from "../readings/Talk.ts";

const DATE = /(?<!\d)((?:19|20)?\d\d)[年./-](?:[农阴]历)?(\d{1,2})[月./-](\d{1,2})/;
/** 1988年3月2日 男 and 88年3月2号生的, but not the day of a wedding, or on which somebody had a child. */
const IS_BIRTH = /出生|生[的日]|[日号点时\d]生(?![了过孩娃宝小意])|(?<![一-龥])[男女](?![一-龥])/;

/** Whether a birth is written out, by either calendar, that is not the one whose chart is open. */
export function isOtherBirth({ question, person, now }: Talk): boolean {
  const [, written, month, day] = DATE.exec(question) ?? [];
  const { record, chart } = person;
  // Pillars that were entered have no date of their own.
  if (!written || record.paipanType === 1 || !IS_BIRTH.test(question)) return false;
  // Nor is anybody born on a day to come.
  if (toDayNumber(Number(written), Number(month), Number(day)) > dayAt(now)) return false;
  const { clock, moment, pillars } = chart;
  const isOf = (year: number, date: { month: number; day: number }) =>
    year % 100 === Number(written) % 100 && date.month === Number(month) && date.day === Number(day);
  const lunar = lunarDayOf(moment, pillars);
  return !(isOf(clock.year, clock) || isOf(clock.year, lunar) || isOf(clock.year - 1, lunar));
}

/** Without the birth of the record, which no model may read in the talk. */
export const ofOtherBirth = (): Found => ({
  lead: "这个生日和打开的档案对不上，我手上没有它的命盘。",
  rest: ["光说生日我排不了盘：点右上角，新增一份档案，把它填进去，选中再问我就好。"],
  facts: ["问的是另一个生日，这里没有它的命盘"],
});
