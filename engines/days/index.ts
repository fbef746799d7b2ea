export {
  buildSnapshot,
  type DiscoverAlmanacCell,
  type DiscoverDetailSnapshot,
  type DiscoverHourFortune,
  FIRST_DESCRIBED_DAY,
} from "./buildSnapshot.ts";
export { type CalendarDay, calendarMonth, calendarWeek } from "./calendarMonth.ts";
export {
  dayOfWeek,
  firstDayOf,
  isDisplayableDate,
  isSupportedDate,
  LAST_MONTH,
  LAST_WEEK,
  monthGrid,
  monthOf,
  weekDays,
  weekOf,
  weekStart,
} from "./calendarPages.ts";
export { type CalendarEntry, calendarsOf, lunarLabel } from "./calendarsOf.ts";
export { chartYiJi } from "./chartYiJi.ts";
export { type DayFortune, dayFortune } from "./dayFortune.ts";
export { getCalendarLunarLabel } from "./dayLabels.ts";
export {
  almanacYiJi,
  type DiscoverDayInfo,
  type DiscoverDayYiJi,
  type DiscoverMonthTransitionHint,
  getDayInfo,
} from "./getDayInfo.ts";
export {
  buildDetailHolidayList,
  buildYearGroups,
  type DiscoverHolidayTab,
  type DiscoverHolidayYearGroup,
  type DiscoverLegalHolidayItem,
  lastPassedItem,
  noticeYears,
} from "./holidays.ts";
export {
  type DiscoverArchivePillars,
  type DiscoverRelationPillar,
  matchesRelations,
  matchesRelationType,
  pillarGanZhi,
  pillarsFromBirthday,
  RELATIONS,
} from "./relations.ts";
