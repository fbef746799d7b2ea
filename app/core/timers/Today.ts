import { makeAutoObservable } from "mobx";
import { platform } from "#app/platform/platform.ts";
import { dayOf } from "#engines/localTime/index.ts";
import { executeAtZeroSecond } from "./executeAtZeroSecond.ts";

/** The present date as a day number, which follows midnight. */
export class Today {
  day = dayOf(platform.clock.local());
  private readonly cancels = [
    executeAtZeroSecond(() => this.look()),
    // A device that sleeps lets no minutes pass.
    platform.lifecycle.onChange(() => this.look()),
  ];

  constructor() {
    makeAutoObservable(this, {}, { deep: false });
  }

  dispose() {
    for (const cancel of this.cancels) cancel();
  }

  private look() {
    this.day = dayOf(platform.clock.local());
  }
}
