import { makeAutoObservable, reaction } from "mobx";
import { type CalendarRecord, DiscoverCalendarState } from "#app/charts/almanac/DiscoverCalendarState.ts";
import { type DiscoverYiJiBasis, withBasis } from "#app/charts/almanac/DiscoverFilterState.ts";
import { pickMoment } from "#app/charts/almanac/pickMoment.ts";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { connection } from "#app/core/http/connection.ts";
import type { Page } from "#app/core/router/Page.ts";
import { Latest } from "#app/core/tasks/Latest.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";
import { readSolarTime } from "#app/records/timePicker/solarTime.ts";
import type { DiscoverFolkCustomTab } from "#contract/almanac.ts";
import { buildSnapshot, type DiscoverDetailSnapshot, FIRST_DESCRIBED_DAY } from "#engines/days/index.ts";
import { dayOf, later, timeText, type WallTime } from "#engines/localTime/index.ts";

/** The almanac of one moment: its day, its double hour and what people made of that. */
export class DiscoverDetailPageState {
  /** Knows the moment, and what the day suits for a record. */
  readonly calendar: DiscoverCalendarState;
  /** What is told of the hour; the old texts stay until the new ones are there. */
  folklore: readonly DiscoverFolkCustomTab[] = [];
  isLoadingFolklore = true;
  private chosenFolklore = "";
  private readonly latest = new Latest();
  private readonly cancels: readonly Cancel[];

  constructor(page: Page, moment: string, record: CalendarRecord | undefined, yiJiBasis: DiscoverYiJiBasis) {
    this.calendar = new DiscoverCalendarState("week", described(readSolarTime(moment) ?? platform.clock.local()));
    this.calendar.setRecord(record);
    this.calendar.filter = withBasis(this.calendar.filter, yiJiBasis);
    makeAutoObservable<this, "cancels">(this, { calendar: false, cancels: false }, { deep: false });
    this.cancels = [
      reaction(
        () => timeText(this.time),
        () => this.loadFolklore(),
        { fireImmediately: true },
      ),
      reaction(
        () => timeText(this.time).slice(0, -3),
        (date) => page.remember({ date }),
      ),
      connection.onReturn(() => this.loadFolklore()),
    ];
  }

  get time(): WallTime {
    return this.calendar.moment;
  }

  get snapshot(): DiscoverDetailSnapshot {
    return buildSnapshot(this.time);
  }

  get isToday(): boolean {
    return this.calendar.day === this.calendar.today.day;
  }

  /** The text in front: one of the same kind as before, else the first. */
  get shownFolklore(): DiscoverFolkCustomTab | undefined {
    return this.folklore.find(({ name }) => name === this.chosenFolklore) ?? this.folklore[0];
  }

  choose = (tab: DiscoverFolkCustomTab) => {
    this.chosenFolklore = tab.name;
  };

  shiftDay(days: number) {
    this.calendar.select(described(later(this.time, days * 86_400_000)));
  }

  /** A double hour begins at its odd hour; 子 stands for the first hour of the date. */
  selectHour = (index: number) => {
    if (index !== this.snapshot.selectedHourIndex)
      this.calendar.select({ ...this.time, hour: Math.max(0, 2 * index - 1), second: 0 });
  };

  pickTime = async () => {
    const picked = await pickMoment(this.time);
    if (picked) this.calendar.select(described(picked));
  };

  dispose() {
    for (const cancel of this.cancels) cancel();
    this.calendar.dispose();
    this.latest.drop();
  }

  private async loadFolklore() {
    this.isLoadingFolklore = true;
    const answer = await this.latest.of(InfoApi.hourFolklore(timeText(this.time)));
    if (!answer) return;
    this.folklore = answer.data?.filter(({ name }) => name) ?? [];
    this.isLoadingFolklore = false;
  }
}

/** The moment, or the same time of the first day that can be described. */
const described = (moment: WallTime): WallTime =>
  later(moment, Math.max(0, FIRST_DESCRIBED_DAY - dayOf(moment)) * 86_400_000);
