import { observer } from "mobx-react-lite";
import { useMemo } from "react";
import { t } from "#app/core/i18n/t.ts";
import { GregorianCalendarUtil } from "../GregorianCalendarUtil.ts";
import { Wheel } from "../Wheel.tsx";
import { lunarDayNames, lunarMonthNames } from "./lunarTime.ts";
import styles from "./PickerWheels.module.css";
import { PickerTab, type TimePickerDialogState } from "./TimePickerDialogState.ts";
import { LAST_YEAR } from "./wheels.ts";

const from = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, place) => first + place);
const two = (value: number) => String(value).padStart(2, "0");

/** The wheels of year, month, day, hour and minute in the calendar of the tab. */
export const PickerWheels = observer(function PickerWheels({ picker }: { picker: TimePickerDialogState }) {
  const rows = { ...useFixedRows(), ...dateRows(picker) };
  const labels = { year: t("年"), month: t("月"), day: t("日"), hour: t("时"), minute: t("分") };
  return (
    <div className={styles.wheels}>
      {picker.wheelNames.map((name) => (
        <Wheel
          key={name}
          label={labels[name]}
          items={rows[name]}
          index={picker.places[name]}
          onChange={(place) => picker.turn(name, place)}
          height={220}
        />
      ))}
    </div>
  );
});

const useFixedRows = () =>
  useMemo(
    () => ({
      year: from(1, LAST_YEAR).map((value) => t("@value年", { value })),
      hour: from(0, 23).map((value) => t("@value时", { value: two(value) })),
      minute: from(0, 59).map((value) => t("@value分", { value: two(value) })),
    }),
    [],
  );

function dateRows({ currentTab, lunarTime, selectedSolarTime: { year, month } }: TimePickerDialogState) {
  if (currentTab === PickerTab.lunar) return { month: lunarMonthNames(lunarTime), day: lunarDayNames(lunarTime) };
  return {
    month: from(1, 12).map((value) => t("@value月", { value })),
    day: GregorianCalendarUtil.validDaysInMonth(year, month).map((value) => t("@value日", { value })),
  };
}
