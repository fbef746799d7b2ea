import { makeAutoObservable } from "mobx";
import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";

/** What lights up: pillars by their places (`pillarPlaces`), characters wherever they stand, or such characters there. */
export interface Marks {
  text?: string;
  indexList?: readonly number[];
}

/** Shows twice, for about a second, where something stands in the chart. */
export class Blink {
  private marks: Marks | undefined;
  private cancels: Cancel[] = [];

  constructor() {
    makeAutoObservable(this, {}, { deep: false });
  }

  start(marks: Marks, delay = 0) {
    this.stop();
    const show = (next?: Marks) => () => {
      this.marks = next;
    };
    const { after } = platform.clock;
    if (delay === 0) show(marks)();
    else this.cancels.push(after(delay, show(marks)));
    this.cancels.push(after(delay + 500, show()), after(delay + 600, show(marks)), after(delay + 1000, show()));
  }

  /** Whether a character of a pillar is lit up, or without one whether the pillar is. */
  isOn(place: number, character?: string): boolean {
    if (!this.marks) return false;
    const { text, indexList } = this.marks;
    if (indexList && !indexList.includes(place)) return false;
    return text && character ? text.includes(character) : indexList !== undefined;
  }

  stop() {
    for (const cancel of this.cancels) cancel();
    this.cancels = [];
    this.marks = undefined;
  }
}
