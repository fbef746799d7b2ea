import { reaction } from "mobx";
import { DiscoverCalendarState } from "#app/charts/almanac/DiscoverCalendarState.ts";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { locator } from "#app/core/locator.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { Latest } from "#app/core/tasks/Latest.ts";
import type { Cancel } from "#app/platform/clock.ts";
import type { WallTime } from "#engines/localTime/index.ts";

/** The days around a cast, in which a member may look for one that suits the plan and the default record. */
export class ReadingCalendar {
  readonly state: DiscoverCalendarState;
  private readonly latest = new Latest();
  private readonly stop: Cancel;

  constructor(moment: WallTime) {
    this.state = new DiscoverCalendarState("month", moment);
    this.stop = reaction(
      () => locator.get(AuthController).sessionId,
      () => this.loadRecord(),
      { fireImmediately: true },
    );
  }

  dispose() {
    this.stop();
    this.latest.drop();
    this.state.dispose();
  }

  private async loadRecord() {
    if (!locator.get(AuthController).hasLogin) return;
    const answer = await this.latest.of(InfoApi.getDefaultArchive());
    if (answer?.data) this.state.setRecord({ id: answer.data.id, pillars: answer.data.pillars });
  }
}
