import { observer } from "mobx-react-lite";
import { type CSSProperties, memo } from "react";
import { walkDays } from "#app/charts/almanac/walkDays.ts";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { EndlessPager } from "#app/widgets/frame/EndlessPager.tsx";
import { fromDayNumber } from "#engines/civilCalendar/index.ts";
import { firstDayOf, lunarLabel, monthGrid, monthOf } from "#engines/days/index.ts";
import { Week } from "#engines/kairal/index.ts";
import { type CalendarPageState, FIRST_MONTH, isInRange, LAST_MONTH } from "./CalendarPageState.ts";
import styles from "./MonthPager.module.css";

interface MonthPagerProps {
  calendar: CalendarPageState;
  onTap: (day: number) => void;
}

export const MonthPager = observer(function MonthPager({ calendar, onTap }: MonthPagerProps) {
  const { month, selected } = calendar;
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys walk from one of its days to another
    <div className={styles.pager} onKeyDown={(event) => walkDays(event, (day) => calendar.showMonth(monthOf(day)))}>
      <div className={styles.weekdays} aria-hidden>
        {Week.names.map((name) => (
          <span key={name}>{name}</span>
        ))}
      </div>
      <EndlessPager page={month} first={FIRST_MONTH} last={LAST_MONTH} onChanged={calendar.showMonth}>
        {(shown) => <MonthGrid month={shown} selected={selected} onTap={onTap} />}
      </EndlessPager>
    </div>
  );
});

interface MonthGridProps {
  month: number;
  selected: number;
  onTap: (day: number) => void;
}

const MonthGrid = observer(function MonthGrid({ month, selected, onTap }: MonthGridProps) {
  const first = firstDayOf(month);
  const [year, number] = fromDayNumber(first);
  const days = monthGrid(first);
  // Only the weeks that the month reaches into.
  const weeks = Math.ceil((firstDayOf(month + 1) - (days[0] as number)) / 7);
  const entry = monthOf(selected) === month ? selected : first;
  return (
    <fieldset
      aria-label={t("@year年@month月", { year, month: number })}
      className={styles.month}
      style={{ "--weeks": weeks } as CSSProperties}
    >
      {days.slice(0, 7 * weeks).map((day) => (
        <Day
          key={day}
          day={day}
          label={tWords(lunarLabel(day))}
          isOutside={monthOf(day) !== month}
          isSelected={day === selected}
          isEntry={day === entry}
          onTap={onTap}
        />
      ))}
    </fieldset>
  );
});

interface DayProps {
  day: number;
  label: string;
  isOutside: boolean;
  isSelected: boolean;
  isEntry: boolean;
  onTap: (day: number) => void;
}

const Day = memo(function Day({ day, label, isOutside, isSelected, isEntry, onTap }: DayProps) {
  const [, month, number] = fromDayNumber(day);
  return (
    <button
      type="button"
      className={styles.day}
      aria-label={`${t("@month月@day日", { month, day: number })} ${label}`}
      aria-pressed={isSelected}
      data-outside={isOutside}
      data-day={day}
      tabIndex={isEntry ? 0 : -1}
      disabled={!isInRange(day)}
      onClick={() => onTap(day)}
    >
      <strong>{number}</strong>
      <span>{label}</span>
    </button>
  );
});
