import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import { minuteAt, runningYear, timeOfMinute } from "#engines/bazi/index.ts";
import type { WallTime } from "#engines/localTime/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";
import { MOMENT_NAME } from "../records/StoredRecord.ts";
import { toTraditional } from "../script/toTraditional.ts";
import { type Statement, sql } from "../store/sql.ts";
import { anniversary, dateNumber } from "./factsOf.ts";
import type { Reminders } from "./listBirths.ts";

const DAY = 24 * 3600_000;
/** So long before a change of luck somebody is reminded of it. */
const AHEAD = 30 * DAY;

const inBeijing = (now: number): WallTime => timeOfMinute(minuteAt(now));

/**
 * Whose birthday it is today. Who was born on a day that this month does not have has it on the last one. The first
 * birthday comes after the year of birth, and a moment that nobody has named has none.
 */
export function birthdayToday(now: number): Statement {
  const { year, month, day } = inBeijing(now);
  const lunar = Solar.fromYmd(year, month, day).getLunar();
  const daysOf = (today: number, isLast: boolean) =>
    isLast ? Array.from({ length: 32 - today }, (_, i) => today + i) : [today];
  const anniversaries = [
    ...daysOf(day, inBeijing(now + DAY).day === 1).map((each) => anniversary(false, month, each)),
    // A leap month repeats a month whose birthdays are over.
    ...(lunar.month < 0
      ? []
      : daysOf(lunar.day, lunar.next().day === 1).map((each) => anniversary(true, lunar.month, each))),
  ];
  const isMoment = sql`name in (${MOMENT_NAME}, ${toTraditional(MOMENT_NAME)})`;
  return sql`instr(${`,${anniversaries.join()},`}, ',' || anniversary || ',') and not ${isMoment}
    and instr(birthday, ${`${year}-`}) <> 1 and instr(birthday, ${`${lunar.year}年`}) <> 1`;
}

/** Whose years of luck have the pillar of this year (岁运并临), or of the next one when that is near. */
const ownLuckYear = (now: number): Statement =>
  sql`instr(suiYun, ${String(runningYear(now))}) or instr(suiYun, ${String(runningYear(now + AHEAD))})`;

/** Who begins ten other years of luck within a month. */
function luckChanges(now: number): Statement {
  const last = dateNumber(inBeijing(now + AHEAD));
  // As numbers, all days on which luck changes lie ten years of 10000 apart.
  const sinceStart = sql`(${last} - luckStart)`;
  return sql`${sinceStart} between 0 and 999999 and ${sinceStart} % 100000 <= ${last - dateNumber(inBeijing(now))}`;
}

/** What a member wants to be reminded of. */
export const luckReminders = ({ suiYunBingLinTip, daYunBianHuaTip }: SettingConfig, now: number): Reminders => ({
  ...(suiYunBingLinTip && { suiYun: ownLuckYear(now) }),
  ...(daYunBianHuaTip && { daYun: luckChanges(now) }),
});
