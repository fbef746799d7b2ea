import { makeAutoObservable, reaction } from "mobx";
import { connection } from "#app/core/http/connection.ts";
import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import type { Question } from "#app/core/tasks/Answers.ts";
import { afterPaint } from "#app/core/timers/afterPaint.ts";
import { Today } from "#app/core/timers/Today.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";
import {
  almanacYiJi,
  chartYiJi,
  type DiscoverArchivePillars,
  type DiscoverDayInfo,
  type DiscoverDayYiJi,
  getDayInfo,
  isSupportedDate,
  isToldTo,
  LAST_MONTH,
  matchesRelations,
  monthOf,
  weekOf,
} from "#engines/days/index.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { dayOf, later, type WallTime } from "#engines/localTime/index.ts";
import { Solar } from "#engines/lunar_calendar/index.ts";
import { AlmanacAnswers } from "./AlmanacAnswers.ts";
import { dayYiJi, keywordDates, relationDates } from "./almanacQuestions.ts";
import {
  BASES,
  type DiscoverFilterState,
  type DiscoverYiJiBasis,
  hasActiveFilter,
  noFilter,
  withBasis,
} from "./DiscoverFilterState.ts";

type DiscoverCalendarViewMode = "week" | "month";

const BASIS = "discover_yi_ji_basis";

/** The birth that days are compared with. */
export interface CalendarRecord {
  readonly id: string;
  readonly pillars: DiscoverArchivePillars | undefined;
}

/** The almanac says on these days that nothing should be done. */
const NOTHING = "诸事不宜";

const DAY = 86_400_000;

/** A calendar with a chosen moment, and the days that it marks. It asks the server for what it shows by itself. */
export class DiscoverCalendarState {
  moment: WallTime;
  viewMode: DiscoverCalendarViewMode;
  filter = noFilter;
  record: CalendarRecord | undefined;
  /** A day on the page in sight. Who turns the pages chooses no day. */
  sight: number;
  readonly today = new Today();
  /** What the person chose holds for all calendars of this device. */
  private chosenBasis: DiscoverYiJiBasis | undefined;
  private isTimeChosen = false;
  private readonly answers = locator.get(AlmanacAnswers);
  private readonly cancels: readonly Cancel[];

  constructor(viewMode: DiscoverCalendarViewMode, moment: WallTime = platform.clock.local()) {
    this.viewMode = viewMode;
    this.moment = moment;
    this.sight = dayOf(moment);
    makeAutoObservable<this, "answers" | "cancels">(
      this,
      { answers: false, cancels: false, today: false, matchesFilter: false },
      { deep: false },
    );
    this.cancels = [
      reaction(
        () => this.questions.map(({ key }) => key).join(),
        () => this.load(),
        // A calendar that is made while its page is drawn first looks when it already has a record.
        { scheduler: afterPaint, fireImmediately: true },
      ),
      reaction(
        () => locator.get(AuthController).sessionId,
        () => this.setRecord(undefined),
      ),
      connection.onReturn(() => this.load()),
      () => this.today.dispose(),
    ];
    void this.recallBasis();
  }

  get day(): number {
    return dayOf(this.moment);
  }

  get dayInfo(): DiscoverDayInfo {
    return getDayInfo(this.moment);
  }

  /** What the chosen day suits. Nobody knows when it depends on a chart and there is none. */
  get yiJi(): DiscoverDayYiJi | undefined {
    return this.yiJiOf(this.day);
  }

  /** Whether a birth says what suits a day. The dead, and who has no record, have the almanac alone. */
  get hasOwnLists(): boolean {
    return this.record !== undefined && this.record.pillars?.stage !== "over";
  }

  get isTodayInSight(): boolean {
    const pageOf = this.viewMode === "week" ? weekOf : monthOf;
    return pageOf(this.sight) === pageOf(this.today.day);
  }

  /** A moment that somebody named to the minute. */
  pick(moment: WallTime) {
    this.isTimeChosen = true;
    this.select(moment);
  }

  select(moment: WallTime) {
    if (!isSupportedDate(dayOf(moment))) return;
    this.moment = moment;
    this.sight = this.day;
  }

  /** The time of day stays. */
  selectDay(day: number) {
    this.select(later(this.moment, (day - this.day) * DAY));
  }

  goToday() {
    this.isTimeChosen = false;
    this.select(platform.clock.local());
  }

  /** On the chosen day it is as late as now, unless somebody picked a time. */
  followClock() {
    if (this.isTimeChosen) return;
    const { hour, minute } = platform.clock.local();
    this.moment = { ...this.moment, hour, minute, second: 0 };
  }

  /** Midnight takes along whoever looks at the present day. */
  followDay(yesterday: number) {
    if (this.day === yesterday && !this.isTimeChosen) this.goToday();
  }

  /** A day that the other month lacks gives way to its last one. */
  moveMonth(months: number) {
    const { year, month, day, hour, minute } = this.moment;
    if (monthOf(this.day) + months >= 0)
      this.select(Solar.fromYmdHms(year, month, day, hour, minute, 0).nextMonth(months));
  }

  look(day: number) {
    this.sight = day;
  }

  setViewMode(viewMode: DiscoverCalendarViewMode) {
    this.viewMode = viewMode;
    this.sight = this.day;
  }

  setFilter(filter: DiscoverFilterState) {
    if (filter.yiJiBasis !== this.filter.yiJiBasis) {
      this.chosenBasis = filter.yiJiBasis;
      void platform.preferences.setText(BASIS, filter.yiJiBasis);
    }
    this.filter = filter;
  }

  switchBasis = () => {
    const { filter } = this;
    this.setFilter(withBasis(filter, filter.yiJiBasis === "baziChart" ? "traditionalAlmanac" : "baziChart"));
  };

  /** Another calendar may have been told meanwhile where 宜 and 忌 come from. */
  async recallBasis() {
    const kept = await platform.preferences.text(BASIS);
    const basis = BASES.find((each) => each === kept);
    if (basis) this.takeBasis(basis);
  }

  setRecord(record: CalendarRecord | undefined) {
    this.record = record;
    this.takeBasis(this.chosenBasis);
  }

  /** Asks for everything in sight again. */
  refresh() {
    return this.answers.load(this.questions, { anew: true });
  }

  /** Whether a day is one of those that the person looks for. What the server has not told yet is worked out here. */
  matchesFilter(day: number): boolean {
    const { filter, record } = this;
    const { selectedActivities, selectedGan, selectedZhi, selectedRelationTypes, relationPillar } = filter;
    if (!hasActiveFilter(filter) || !isSupportedDate(day)) return false;
    const [stem = "", branch = ""] = SixtyCycle.ofDay(day).getName();
    if (selectedGan.length > 0 && !selectedGan.includes(stem)) return false;
    if (selectedZhi.length > 0 && !selectedZhi.includes(branch)) return false;
    if (selectedActivities.length > 0 && !this.suitsActivities(day)) return false;
    if (selectedRelationTypes.length === 0) return true;
    if (!record) return false;
    const told = this.answers.answerTo(relationDates(record.id, monthOf(day), filter));
    if (told) return told.has(day);
    return record.pillars !== undefined && matchesRelations(selectedRelationTypes, record.pillars, relationPillar, day);
  }

  dispose() {
    for (const cancel of this.cancels) cancel();
  }

  private takeBasis(chosen: DiscoverYiJiBasis | undefined) {
    this.chosenBasis = chosen;
    const filter = withBasis(this.filter, this.hasOwnLists ? (chosen ?? "baziChart") : "traditionalAlmanac");
    const isTold = (activity: string) => isToldTo(this.record?.pillars?.stage, activity);
    this.filter = { ...filter, selectedActivities: filter.selectedActivities.filter(isTold) };
  }

  private suitsActivities(day: number): boolean {
    const { filter, record } = this;
    const isByChart = filter.yiJiBasis === "baziChart";
    const told = isByChart && record && this.answers.answerTo(keywordDates(record.id, monthOf(day), filter));
    if (told) return told.has(day);
    const words = this.yiJiOf(day)?.[filter.yiJiType] ?? [];
    return filter.selectedActivities.some((activity) => words.includes(activity)) || words.includes(NOTHING);
  }

  private yiJiOf(day: number): DiscoverDayYiJi | undefined {
    const { filter, record } = this;
    if (filter.yiJiBasis === "traditionalAlmanac") return almanacYiJi(day);
    if (!record) return undefined;
    const told = this.answers.answerTo(dayYiJi(record.id, day));
    return told ?? (record.pillars && chartYiJi(record.pillars, day));
  }

  private load() {
    return this.answers.load(this.questions);
  }

  /** The day's own lists, and the marks of the month in sight and its neighbours. */
  private get questions(): readonly Question<unknown>[] {
    const { filter, record, sight } = this;
    if (!record) return [];
    const months = [-1, 0, 1].map((step) => monthOf(sight) + step).filter((month) => month >= 0 && month <= LAST_MONTH);
    const isByChart = filter.yiJiBasis === "baziChart";
    return [
      ...(isByChart ? [dayYiJi(record.id, this.day)] : []),
      ...(isByChart && filter.selectedActivities.length > 0
        ? months.map((month) => keywordDates(record.id, month, filter))
        : []),
      ...(filter.selectedRelationTypes.length > 0
        ? months.map((month) => relationDates(record.id, month, filter))
        : []),
    ];
  }
}
