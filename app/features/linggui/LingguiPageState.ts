import { makeAutoObservable } from "mobx";
import { executeAtZeroSecond } from "#app/core/timers/executeAtZeroSecond.ts";
import { platform } from "#app/platform/platform.ts";
import { SixtyCycle } from "#engines/kairal/index.ts";
import { acupointsOf } from "#engines/linggui/index.ts";
import { dayOf } from "#engines/localTime/index.ts";

const DAYS = 7;

/** A double hour of the table: its column and its row. */
interface Place {
  readonly day: number;
  readonly hour: number;
}

/** The acupoints of a week by the device's clock, which it follows from hour to hour. */
export class LingguiPageState {
  /** 0 male, 1 female. */
  gender = 0;
  private chosen: string | undefined;
  private clock = platform.clock.local();
  private readonly cancels = [
    executeAtZeroSecond(() => this.look()),
    // A device that sleeps lets no minutes pass.
    platform.lifecycle.onChange(() => this.look()),
  ];

  constructor() {
    makeAutoObservable(this, {}, { deep: false });
  }

  /** The first column is the day of the present double hour; that begins at 23:00. */
  get days(): readonly number[] {
    const first = dayOf(this.clock) + (this.clock.hour === 23 ? 1 : 0);
    return Array.from({ length: DAYS }, (_, i) => first + i);
  }

  get week(): readonly (readonly string[])[] {
    return this.days.map((day) => acupointsOf(day, this.gender));
  }

  get present(): Place {
    return { day: 0, hour: Math.floor((this.clock.hour + 1) / 2) % 12 };
  }

  get next(): Place {
    const { hour } = this.present;
    return hour === 11 ? { day: 1, hour: 0 } : { day: 0, hour: hour + 1 };
  }

  acupointAt({ day, hour }: Place): string {
    return this.week[day]?.[hour] ?? "";
  }

  /** 甲子 */
  get dayPillar(): string {
    return SixtyCycle.ofDay(this.days[0] as number).getName();
  }

  /** The acupoint that is marked all over the week: the present one, until somebody chooses another. */
  get marked(): string {
    return this.chosen ?? this.acupointAt(this.present);
  }

  mark(acupoint: string) {
    this.chosen = acupoint;
  }

  chooseGender(gender: number) {
    this.gender = gender;
    this.chosen = undefined;
  }

  dispose() {
    for (const cancel of this.cancels) cancel();
  }

  private look() {
    this.clock = platform.clock.local();
  }
}
