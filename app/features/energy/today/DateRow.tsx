import { observer } from "mobx-react-lite";
import { useContext, useEffect, useRef, useState } from "react";
import { walkDays } from "#app/charts/almanac/walkDays.ts";
import { t } from "#app/core/i18n/t.ts";
import { InPicture, Tappable } from "#app/widgets/Tappable.tsx";
import { type CalendarDay, calendarMonth, monthOf } from "#engines/days/index.ts";
import type { EnergyPageState } from "../EnergyPageState.ts";
import styles from "./DateRow.module.css";

/** So many days stand on either side of the chosen one. */
const SIDE = 3;

/** The days around the chosen one. They stay in sight while the cards scroll away below them. */
export const DateRow = observer(function DateRow({ page }: { page: EnergyPageState }) {
  const isInPicture = useContext(InPicture);
  const [start, isRaised] = useHasLeft();
  const days = Array.from({ length: 2 * SIDE + 1 }, (_, place) => page.day - SIDE + place);
  return (
    <>
      <span ref={start} className={styles.start} />
      <div className={styles.row} data-raised={isRaised && !isInPicture}>
        <fieldset className={styles.days} aria-label={t("日期")} onKeyDown={(event) => walkDays(event, page.selectDay)}>
          {days.map((day) => (
            <Day key={day} cell={cellOf(day)} page={page} />
          ))}
        </fieldset>
        {!isInPicture && (
          <button type="button" className={styles.pick} onClick={page.pickDay}>
            <span>{t("选择日期")}</span>
          </button>
        )}
      </div>
    </>
  );
});

const cellOf = (day: number) => calendarMonth(monthOf(day)).find((cell) => cell?.day === day);

const Day = observer(function Day({ cell, page }: { cell: CalendarDay | undefined; page: EnergyPageState }) {
  if (!cell) return <span />;
  const { day, month, number, label, pillar, isHighlighted, isSupported } = cell;
  const isSelected = day === page.day;
  const isToday = day === page.today.day;
  return (
    <Tappable
      className={styles.day}
      isPressed={isSelected}
      aria-label={`${t("@month月@day日", { month, day: number })} ${t(label)}`}
      aria-current={isToday ? "date" : undefined}
      data-day={day}
      data-highlighted={isHighlighted}
      tabIndex={isSelected ? 0 : -1}
      onTap={isSupported ? () => page.selectDay(day) : undefined}
    >
      <strong>{number}</strong>
      <span>{t(label)}</span>
      <span>{pillar}</span>
      {isToday && <small>{t("今")}</small>}
    </Tappable>
  );
});

/** Whether what stands at this place has been scrolled out of sight. */
function useHasLeft() {
  const place = useRef<HTMLSpanElement>(null);
  const [hasLeft, setHasLeft] = useState(false);
  useEffect(() => {
    if (!place.current) return;
    const sight = new IntersectionObserver(([entry]) => setHasLeft(entry?.isIntersecting === false));
    sight.observe(place.current);
    return () => sight.disconnect();
  }, []);
  return [place, hasLeft] as const;
}
