import { atFirstUse } from "#engines/atFirstUse.ts";
import { AbstractCulture } from "../culture/AbstractCulture.ts";
import { SolarDay } from "../solar/SolarDay.ts";
import { legalHolidays } from "./legalHolidays.ts";

/** An official day off, or a working day that makes up for one. */
export class LegalHoliday extends AbstractCulture {
  constructor(
    readonly day: SolarDay,
    readonly name: string,
    readonly work: boolean,
    /** The date of the holiday itself, such as the first day of the lunar year. */
    readonly target: SolarDay,
  ) {
    super();
  }

  static fromYmd(year: number, month: number, day: number): LegalHoliday | undefined {
    return calendar().get(key(year, month, day));
  }

  /** All records, the earliest first. */
  static getAll(): LegalHoliday[] {
    return [...calendar().values()];
  }

  /** The following record, across the years. */
  next(): LegalHoliday | undefined {
    return LegalHoliday.getAll().find(({ day }) => day.isAfter(this.day));
  }

  getName(): string {
    return this.name;
  }

  override toString(): string {
    return `${this.day} ${this.name}(${this.work ? "班" : "休"})`;
  }
}

const key = (year: number, month: number, day: number) => year * 10000 + month * 100 + day;

/** All records by their date, the earliest first. */
const calendar = atFirstUse(
  () =>
    new Map(
      legalHolidays
        .trim()
        .split("\n")
        .flatMap(read)
        .map((record): [number, LegalHoliday] => [key(record.day.year, record.day.month, record.day.day), record])
        .sort(([a], [b]) => a - b),
    ),
);

function read(line: string): LegalHoliday[] {
  const [date, name, ...spans] = line.split(" ") as [string, string, ...string[]];
  const target = SolarDay.fromYmd(...(date.split("-").map(Number) as [number, number, number]));
  return spans.flatMap((span) => {
    const [first, last = first] = span
      .slice(1)
      .split("~")
      .map((text) => dayNear(target, text)) as [SolarDay, SolarDay?];
    const days = Array.from({ length: last.subtract(first) + 1 }, (_, i) => first.next(i));
    return days.map((day) => new LegalHoliday(day, name, span.startsWith("班"), target));
  });
}

/** December days belong to the New Year's holiday that follows them. */
function dayNear(target: SolarDay, text: string): SolarDay {
  const [month, day] = text.split("-").map(Number) as [number, number];
  return SolarDay.fromYmd(month > target.month + 6 ? target.year - 1 : target.year, month, day);
}
