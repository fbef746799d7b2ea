export {
  buildSnapshot,
  type DiscoverAlmanacCell,
  type DiscoverDetailSnapshot,
  type DiscoverHourFortune,
} from "./buildSnapshot.ts";
export { type CalendarDay, calendarMonth, calendarWeek } from "./calendarMonth.ts";
export {
  firstDayOf,
  isDisplayableDate,
  isSupportedDate,
  monthGrid,
  monthOf,
  weekDays,
  weekStart,
} from "./calendarPages.ts";
export { chartYiJi } from "./chartYiJi.ts";
export { getCalendarLunarLabel } from "./dayLabels.ts";
export {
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
