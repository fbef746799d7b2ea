import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/Navigator.ts";
import { usePage } from "#app/core/usePage.ts";
import { platform } from "#app/platform/platform.ts";
import { GregorianCalendarUtil } from "./GregorianCalendarUtil.ts";
import { SheetFrame } from "./SheetFrame.tsx";
import styles from "./showSimpleDateTimePickerDialog.module.css";
import { change, FIRST_YEAR, formatDateTime, LAST_YEAR, readDateTime, type SimpleDateTime } from "./simpleDateTime.ts";
import { Wheel } from "./Wheel.tsx";

/** Asks for a plain date and time; yields "yyyy-MM-dd HH:mm", or nothing when it is dismissed. */
export const showSimpleDateTimePickerDialog = (initial?: string) =>
  locator.get(Navigator).show<string>(<DateTimeSheet initial={initial} />, { kind: "sheet" });

const from = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, place) => first + place);
const two = (value: number) => String(value).padStart(2, "0");

function DateTimeSheet({ initial }: { initial: string | undefined }) {
  const page = usePage();
  const [time, setTime] = useState(() => readDateTime(initial, platform.clock.local()));
  const wheel = (field: keyof SimpleDateTime, label: string, first: number, texts: string[]) => (
    <Wheel
      label={label}
      items={texts}
      index={time[field] - first}
      onChange={(index) => setTime((now) => change(now, { [field]: first + index }))}
      band
    />
  );
  const days = GregorianCalendarUtil.daysInMonth(time.year, time.month);
  return (
    <SheetFrame title="" onConfirm={() => page.close(formatDateTime(time))}>
      <div className={styles.wheels}>
        {wheel(
          "year",
          t("年"),
          FIRST_YEAR,
          from(FIRST_YEAR, LAST_YEAR).map((value) => t("@value年", { value })),
        )}
        {wheel(
          "month",
          t("月"),
          1,
          from(1, 12).map((value) => t("@value月", { value })),
        )}
        {wheel(
          "day",
          t("日"),
          1,
          from(1, days).map((value) => t("@value日", { value })),
        )}
        {wheel(
          "hour",
          t("时"),
          0,
          from(0, 23).map((value) => t("@value时", { value: two(value) })),
        )}
        {wheel(
          "minute",
          t("分"),
          0,
          from(0, 59).map((value) => t("@value分", { value: two(value) })),
        )}
      </div>
    </SheetFrame>
  );
}
