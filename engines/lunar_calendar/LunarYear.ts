import { calcShuo, termDay, termMoment } from "#engines/astronomy/index.ts";
import { J2000 } from "#engines/civilCalendar/index.ts";
import { LEAP_11_YEARS, LEAP_12_YEARS } from "./fixedLeapMonths.ts";
import { JieQi } from "./JieQi.ts";
import { Solar } from "./Solar.ts";
import { MONTH_TEXTS, TERM_NAMES, TERM_TABLE_KEYS } from "./texts.ts";

const MONTH = 29.5306;

/** Months of a list: it runs from the one that holds the winter solstice to the first of the next lunar year. */
const LIST_LENGTH = 15;

/** Twice the year began a month earlier for some time; the month in which that ended has a name of its own. */
const EARLY_YEARS: readonly (readonly [from: number, until: number])[] = [
  [1724360, 1729794],
  [1807724, 1808699],
];
const AFTER_EARLY_YEARS = -11;

/** The years remembered at once; a life of charts needs about a hundred. */
const REMEMBERED_YEARS = 300;

export class LunarMonth {
  constructor(
    readonly year: number,
    /** 1 to 12, below zero for a leap month. */
    readonly month: number,
    readonly dayCount: number,
    /** The Julian day at noon of the first day. */
    readonly firstJulianDay: number,
  ) {}

  static fromYm(year: number, month: number): LunarMonth | undefined {
    return LunarYear.fromYear(year).getMonth(month);
  }

  toString(): string {
    return `${this.year}年${this.month < 0 ? "闰" : ""}${MONTH_TEXTS[Math.abs(this.month)]}月(${this.dayCount})天`;
  }
}

/** The lunar months and solar terms around one Gregorian year. */
export class LunarYear {
  private static readonly remembered = new Map<number, LunarYear>();

  readonly months: readonly LunarMonth[];
  #jieQiJulianDays: readonly number[] | undefined;
  #terms: readonly JieQi[] | undefined;
  #termTable: ReadonlyMap<string, Solar> | undefined;

  private constructor(readonly year: number) {
    this.months = listMonths(year);
  }

  static fromYear(year: number): LunarYear {
    let lunarYear = LunarYear.remembered.get(year);
    if (!lunarYear) {
      if (!Number.isInteger(year)) throw new RangeError(`wrong lunar year ${year}`);
      if (LunarYear.remembered.size >= REMEMBERED_YEARS) LunarYear.remembered.clear();
      lunarYear = new LunarYear(year);
      LunarYear.remembered.set(year, lunarYear);
    }
    return lunarYear;
  }

  getMonthsInYear(): LunarMonth[] {
    return this.months.filter(({ year }) => year === this.year);
  }

  getMonth(month: number): LunarMonth | undefined {
    return this.months.find((each) => each.year === this.year && each.month === month);
  }

  /** The moments of the terms from 大雪 of the December before to 惊蛰 of the year after. */
  get jieQiJulianDays(): readonly number[] {
    this.#jieQiJulianDays ??= TERM_TABLE_KEYS.map((_, place) => termMoment(this.year * 24 + place - 1) + J2000);
    return this.#jieQiJulianDays;
  }

  /** The same terms by name, in order; the jie stand at the even places. */
  get terms(): readonly JieQi[] {
    this.#terms ??= this.jieQiJulianDays.map(
      (julianDay, term) => new JieQi(TERM_NAMES[(term + 23) % 24] ?? "", Solar.fromJulianDay(julianDay)),
    );
    return this.#terms;
  }

  /** The same terms by the keys of `TERM_TABLE_KEYS`. */
  get termTable(): ReadonlyMap<string, Solar> {
    this.#termTable ??= new Map(this.terms.map(({ solar }, term) => [TERM_TABLE_KEYS[term] ?? "", solar]));
    return this.#termTable;
  }

  toString(): string {
    return String(this.year);
  }
}

function listMonths(year: number): LunarMonth[] {
  const solstice = termDay(year * 24);
  const newMoon = calcShuo(solstice);
  const start = newMoon > solstice ? newMoon - 29.53 : newMoon;
  const newMoons = Array.from({ length: LIST_LENGTH + 1 }, (_, i) => calcShuo(start + MONTH * i));
  const leap = findLeapMonth(year, newMoons);

  const months: LunarMonth[] = [];
  let lunarYear = year - 1;
  let previous = 0;
  for (const [i, day] of newMoons.slice(0, LIST_LENGTH).entries()) {
    const firstJulianDay = day + J2000;
    const afterEarlyYears = EARLY_YEARS.some(([, until]) => firstJulianDay === until);
    const inEarlyYears = EARLY_YEARS.some(([from, until]) => firstJulianDay >= from && firstJulianDay < until);
    // The list begins with the eleventh month.
    const number = afterEarlyYears ? 12 : ((10 + i - (i >= leap ? 1 : 0) + (inEarlyYears ? 1 : 0)) % 12) + 1;
    if (number < previous) lunarYear++;
    previous = number;
    const month = i === leap ? -number : afterEarlyYears ? AFTER_EARLY_YEARS : number;
    months.push(new LunarMonth(lunarYear, month, (newMoons[i + 1] as number) - day, firstJulianDay));
  }
  return months;
}

/** The place of the leap month in the list: the first month without a principal term between two solstices. */
function findLeapMonth(year: number, newMoons: readonly number[]): number {
  if (LEAP_11_YEARS.has(year)) return 13;
  if (LEAP_12_YEARS.has(year)) return 14;
  const hasThirteenMonths = (newMoons[13] as number) <= termDay((year + 1) * 24);
  if (!hasThirteenMonths) return Number.POSITIVE_INFINITY;
  let i = 1;
  while ((newMoons[i + 1] as number) > termDay(year * 24 + 2 * i)) i++;
  return i;
}
