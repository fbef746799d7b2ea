/** A month of the Gregorian calendar. */
export class SolarMonth {
  constructor(
    readonly year: number,
    readonly month: number,
  ) {}

  next(months: number): SolarMonth {
    // Counting months from year 0 handles steps either way: 2024-11 plus 3 is 24301, which is
    // 2025-2.
    const count = this.year * 12 + this.month - 1 + months;
    const year = Math.floor(count / 12);
    return new SolarMonth(year, count - year * 12 + 1);
  }

  toString(): string {
    return `${this.year}-${this.month}`;
  }
}
