import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { DateTimeWheels } from "#app/widgets/choices/DateTimeWheels.tsx";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import { fromDayNumber } from "#engines/civilCalendar/index.ts";
import { firstDayOf } from "#engines/days/index.ts";
import { FIRST_MONTH, FIRST_YEAR, LAST_MONTH, LAST_YEAR } from "./CalendarPageState.ts";

/** Offers the years and months of the calendar; yields the first day of the chosen month. */
export const pickMonth = (month: number) =>
  locator.get(Navigator).show<number>(<MonthSheet month={month} />, { kind: "sheet" });

const MonthSheet = observer(function MonthSheet({ month }: { month: number }) {
  const page = usePage();
  const [year, number] = fromDayNumber(firstDayOf(month));
  const [places, setPlaces] = useState({ year: year - FIRST_YEAR, month: number - 1, day: 0, hour: 0, minute: 0 });
  // The last year has only its first month.
  const chosen = Math.min(LAST_MONTH, FIRST_MONTH + 12 * places.year + places.month);
  return (
    <SheetFrame title={t("公历")} onConfirm={() => page.close(firstDayOf(chosen))}>
      <DateTimeWheels
        names={["year", "month"]}
        firstYear={FIRST_YEAR}
        lastYear={LAST_YEAR}
        days={[]}
        places={places}
        onTurn={(wheel, place) => setPlaces({ ...places, [wheel]: place })}
        band
      />
    </SheetFrame>
  );
});
