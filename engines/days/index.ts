export {
  buildSnapshot,
  type DiscoverAlmanacCell,
  type DiscoverDetailSnapshot,
  FIRST_DESCRIBED_DAY,
} from "./buildSnapshot.ts";
export { type CalendarDay, calendarMonth, calendarWeek } from "./calendarMonth.ts";
export {
  dayOfWeek,
  firstDayOf,
  isSupportedDate,
  LAST_MONTH,
  LAST_WEEK,
  monthGrid,
  monthOf,
  weekOf,
} from "./calendarPages.ts";
export { type CalendarEntry, calendarsOf, lunarLabel } from "./calendarsOf.ts";
export { chartYiJi, isToldTo, NEVER_JI, pillarYiJi } from "./chartYiJi.ts";
export { type DayFortune, dayFortune, rolesLine } from "./dayFortune.ts";
export {
  almanacYiJi,
  type DiscoverDayInfo,
  type DiscoverDayYiJi,
  type DiscoverMonthTransitionHint,
  getDayInfo,
} from "./getDayInfo.ts";
export {
  buildYearGroups,
  type DiscoverHolidayTab,
  type DiscoverHolidayYearGroup,
  type DiscoverLegalHolidayItem,
  lastPassedItem,
  noticeYears,
} from "./holidays.ts";
export { type ColorSystem, luckyColors } from "./luckyColors.ts";
export { outfitsFor, SCENES, SCENES_OF_CHILDREN } from "./outfit.ts";
export { solarMonthAround, weekAround } from "./periods.ts";
export {
  type DiscoverArchivePillars,
  type DiscoverRelationPillar,
  matchesRelations,
  pillarsFromBirthday,
  RELATIONS,
} from "./relations.ts";
