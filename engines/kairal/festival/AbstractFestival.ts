import { AbstractCulture } from "../culture/AbstractCulture.ts";
import type { DayUnit } from "../culture/dateUnits.ts";
import type { Event } from "../event/Event.ts";

/** A day on which a festival falls, with the rule that put it there. */
export abstract class AbstractFestival<Day extends DayUnit> extends AbstractCulture {
  constructor(
    readonly day: Day,
    readonly event: Event,
  ) {
    super();
  }

  getName(): string {
    return this.event.getName();
  }

  override toString(): string {
    return `${this.day} ${this.getName()}`;
  }
}
