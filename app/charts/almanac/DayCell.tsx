import { memo } from "react";
import type { CalendarDay } from "#engines/days/index.ts";
import styles from "./DayCell.module.css";

interface DayCellProps extends Pick<CalendarDay, "day" | "number" | "badge" | "isHighlighted"> {
  /** What a screen reader says: 6月19日 端午节 休. */
  name: string;
  label: string;
  pillar: string;
  /** The word for the present day, on that day alone. */
  today: string | undefined;
  isOutside: boolean;
  isSelected: boolean;
  /** Whether the day is one of those that are sought, as long as any are. */
  isMatching: boolean | undefined;
  /** Whether the tab key leads to this day of its page. */
  isEntry: boolean;
  onTap: ((day: number) => void) | undefined;
}

/** One day of the calendar. It is drawn anew only when something of its own has changed. */
export const DayCell = memo(function DayCell({ day, name, today, badge, onTap, ...shown }: DayCellProps) {
  return (
    <button
      type="button"
      className={styles.day}
      aria-label={name}
      aria-pressed={shown.isSelected}
      aria-current={today ? "date" : undefined}
      data-day={day}
      data-outside={shown.isOutside}
      data-highlighted={shown.isHighlighted}
      data-matching={shown.isMatching}
      tabIndex={shown.isEntry ? 0 : -1}
      disabled={!onTap}
      onClick={() => onTap?.(day)}
    >
      <span className={styles.number}>
        {shown.number}
        {today && <small className={styles.today}>{today}</small>}
        {badge && (
          <small className={styles.badge} data-badge={badge}>
            {badge}
          </small>
        )}
      </span>
      <span className={styles.label}>{shown.label}</span>
      <span className={styles.pillar}>{shown.pillar}</span>
    </button>
  );
});
