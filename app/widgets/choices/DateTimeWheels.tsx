/*
 * Builds a row of translated texts for each unit of a date and time, and draws one wheel for each
 * name asked for. No turn is remembered here: a wheel stands where the owner's places put it, and
 * a turn goes back to the owner as a name and a place. Places are positions in a row, not values.
 */
import { observer } from "mobx-react-lite";
import { useMemo } from "react";
import { t } from "#app/core/i18n/t.ts";
import { twoDigits } from "#engines/civilCalendar/index.ts";
import styles from "./DateTimeWheels.module.css";
import { Wheel } from "./Wheel.tsx";
import { type WheelName, type WheelPlaces, wheelNames } from "./wheelPlaces.ts";

interface DateTimeWheelsProps {
  firstYear: number;
  lastYear: number;
  /** The months by name, where they are not 1 to 12. */
  months?: readonly string[] | undefined;
  /** The days that the month has, by number or by name. */
  days: readonly (number | string)[];
  places: WheelPlaces;
  /**
   * Places count from 0: with a first year of 1900, place 124 is 2024. For days the place points
   * into the given list, so after 1, 2, 3, 4, 15 place 4 means the 15th.
   */
  onTurn: (wheel: WheelName, place: number) => void;
  /** The wheels to show. */
  names?: readonly WheelName[];
  height?: number;
  band?: boolean;
}

/**
 * Both ends are included, so 0 to 23 gives 24 numbers; a last below the first gives none.
 */
const from = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, place) => first + place);

/** Wheels for year, month, day, hour and minute. */
export const DateTimeWheels = observer(function DateTimeWheels({
  firstYear,
  lastYear,
  months,
  days,
  places,
  onTurn,
  names = wheelNames,
  ...look
}: DateTimeWheelsProps) {
  const fixed = useMemo(
    () => ({
      year: from(firstYear, lastYear).map((value) => t("@value年", { value })),
      month: from(1, 12).map((value) => t("@value月", { value })),
      hour: from(0, 23).map((value) => t("@value时", { value: twoDigits(value) })),
      minute: from(0, 59).map((value) => t("@value分", { value: twoDigits(value) })),
    }),
    [firstYear, lastYear],
  );
  // Month names must come after the spread, or the numbered months would replace them.
  const rows = {
    ...fixed,
    month: months ?? fixed.month,
    day: days.map((day) => (typeof day === "number" ? t("@value日", { value: day }) : day)),
  };
  const labels = { year: t("年"), month: t("月"), day: t("日"), hour: t("时"), minute: t("分") };
  return (
    <div className={styles.wheels}>
      {names.map((name) => (
        <Wheel
          key={name}
          label={labels[name]}
          items={rows[name]}
          index={places[name]}
          onChange={(place) => onTurn(name, place)}
          {...look}
        />
      ))}
    </div>
  );
});
