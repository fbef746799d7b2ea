import { isHourOf, isMonthOf } from "../chart/pillarNames.ts";

/** How a person has the columns of a chart stand. */
interface ColumnOrder {
  /** 0: the pillars of the birth stand before those of later times, 1: behind them. */
  readonly sizhuLiuyunOrder: number;
  /** 0: from the hour to the year, 1: from the year to the hour. */
  readonly sizhuOrder: number;
}

/**
 * The branch of the birth's month among the columns of a chart. Only one way to read the columns mostly gives a year
 * that has this month and a day that has this hour; otherwise the usual order decides.
 */
export function monthAmong(stems: readonly string[], branches: readonly string[], order: ColumnOrder): string {
  const pillars = stems.map((stem, i) => stem + branches[i]);
  const read = (isBehind: boolean, isYearFirst: boolean) => {
    const birth = isBehind ? pillars.slice(-4) : pillars.slice(0, 4);
    return isYearFirst ? birth : birth.toReversed();
  };
  const readings = [read(false, false), read(false, true)];
  if (pillars.length > 4) readings.push(read(true, false), read(true, true));
  const possible = readings.filter(
    ([year = "", month = "", day = "", hour = ""]) => isMonthOf(year, month) && (!hour || isHourOf(day, hour)),
  );
  const usual = read(order.sizhuLiuyunOrder === 1, order.sizhuOrder === 1);
  const [, month = ""] = (possible.length === 1 && possible[0]) || usual;
  return month.charAt(1);
}
