import { AbstractCulture } from "../culture/AbstractCulture.ts";
import { LunarDay } from "../lunar/LunarDay.ts";
import { LunarMonth } from "../lunar/LunarMonth.ts";
import type { SixtyCycle } from "../sixtyCycle/SixtyCycle.ts";
import { SolarDay } from "../solar/SolarDay.ts";
import { SolarMonth } from "../solar/SolarMonth.ts";
import { SolarTerm } from "../solar/SolarTerm.ts";
import { EventType } from "./EventType.ts";

/** The digits of a rule. Signed values are written with "_" as zero. */
const letters = "0123456789ABCDEFGHIJKLMNOPQRSTU_VWXYZabcdefghijklmnopqrstuvwxyz";
const zero = letters.indexOf("_");

/**
 * A day that comes back every year, as a rule of nine letters:
 *
 * | letter | solar or lunar day | week day | solar term, and the stem or branch from there on |
 * |---|---|---|---|
 * | 0 | "@" | "@" | "@" |
 * | 1 | type | type | type |
 * | 2 | month; above 12: the next year's first | month | index of the term |
 * | 3 | day | which week; −1 is the last | index of the stem or branch |
 * | 4 | days to move by when the month is too short; 0: no such day | day of the week | days after the term |
 * | 5 | days to move by in the end | the same | the same |
 * | 6 to 8 | first year | the same | the same |
 */
export class Event extends AbstractCulture {
  constructor(
    readonly name: string,
    readonly data: string,
  ) {
    Event.validate(data);
    super();
  }

  static validate(data: string): void {
    if (data.length !== 9) throw new RangeError(`illegal event data: ${data}`);
  }

  static builder(): EventBuilder {
    return new EventBuilder();
  }

  getName(): string {
    return this.name;
  }

  getType(): EventType | undefined {
    return EventType.fromCode(this.getCode(1));
  }

  getValue(index: number): number {
    return this.getCode(index) - zero;
  }

  getStartYear(): number {
    return (this.getCode(6) * letters.length + this.getCode(7)) * letters.length + this.getCode(8);
  }

  getMonth(year: number): [year: number, month: number] {
    const month = this.getValue(2);
    return month > 12 ? [year + 1, 1] : [year, month];
  }

  /** The day of the event in a year, if it has one there. */
  getSolarDay(year: number): SolarDay | undefined {
    if (year < this.getStartYear()) return undefined;
    return this.findSolarDay(year)?.next(this.getValue(5));
  }

  private findSolarDay(year: number): SolarDay | undefined {
    switch (this.getType()) {
      case EventType.SOLAR_DAY: {
        const month = new SolarMonth(...this.getMonth(year));
        return this.dayOfMonth(month.getDayCount(), (day) => new SolarDay(month.year, month.month, day));
      }
      case EventType.LUNAR_DAY: {
        const [lunarYear, month] = this.getMonth(year);
        const dayCount = new LunarMonth(lunarYear, month).getDayCount();
        return this.dayOfMonth(dayCount, (day) => new LunarDay(lunarYear, month, day).getSolarDay());
      }
      case EventType.SOLAR_WEEK:
        return this.dayOfWeek(new SolarMonth(year, this.getValue(2)));
      case EventType.TERM_DAY:
        return this.dayOfTerm(year);
      case EventType.TERM_HS:
        return this.dayFromTerm(year, (pillar) => pillar.getHeavenStem());
      case EventType.TERM_EB:
        return this.dayFromTerm(year, (pillar) => pillar.getEarthBranch());
    }
    return undefined;
  }

  private dayOfMonth(dayCount: number, solarDay: (day: number) => SolarDay): SolarDay | undefined {
    const day = this.getValue(3);
    const shift = this.getValue(4);
    if (day <= dayCount) return solarDay(day);
    if (shift === 0) return undefined;
    return shift > 0 ? solarDay(dayCount).next(shift) : solarDay(day + shift);
  }

  private dayOfWeek(month: SolarMonth): SolarDay | undefined {
    const week = this.getValue(3);
    const weekday = this.getValue(4);
    const first = month.getFirstDay();
    if (week > 0) return first.next(first.getWeek().stepsTo(weekday) + 7 * (week - 1));
    const last = first.next(month.getDayCount() - 1);
    return week < 0 ? last.next(last.getWeek().stepsBackTo(weekday) + 7 * (week + 1)) : undefined;
  }

  private dayOfTerm(year: number): SolarDay {
    return new SolarTerm(year, this.getValue(2)).getSolarDay().next(this.getValue(4));
  }

  private dayFromTerm(year: number, part: (pillar: SixtyCycle) => { stepsTo(index: number): number }): SolarDay {
    const day = this.dayOfTerm(year);
    return day.next(part(day.getLunarDay().getSixtyCycle()).stepsTo(this.getValue(3)));
  }

  private getCode(index: number): number {
    return letters.indexOf(this.data.charAt(index));
  }
}

/** Writes the rule of an event without a name. */
export class EventBuilder {
  private readonly data = Array.from("@_____000");

  /** The first day with this stem from `offset` days after a solar term on. */
  termHeavenStem(termIndex: number, heavenStemIndex: number, offset: number): this {
    return this.content(EventType.TERM_HS, termIndex, heavenStemIndex, offset);
  }

  build(): Event {
    return new Event("", this.data.join(""));
  }

  private content(type: EventType, ...values: [number, number, number]): this {
    this.data[1] = letters.charAt(type.code);
    for (const [i, value] of values.entries()) this.data[i + 2] = letters.charAt(value + zero);
    return this;
  }
}
