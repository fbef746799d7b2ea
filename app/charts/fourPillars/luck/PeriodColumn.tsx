import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { tWords } from "#app/core/i18n/tWords.ts";
import { MeetingMarks } from "./MeetingMarks.tsx";
import type { Period } from "./Period.ts";
import styles from "./PeriodColumn.module.css";
import { pillarLines } from "./PillarLines.tsx";
import type { LevelName } from "./stripLevels.ts";

interface PeriodColumnProps {
  level: LevelName | "luck";
  place: number;
  period: Period;
  isSelected: boolean;
  isFlashing: boolean;
  onSelect: (place: number) => void;
  onTouch: ((place: number) => void) | undefined;
  onDoubleTap: ((place: number) => void) | undefined;
}

/** One period of a strip. */
export const PeriodColumn = observer(function PeriodColumn(props: PeriodColumnProps) {
  const { level, place, period, isSelected, isFlashing, onSelect, onTouch, onDoubleTap } = props;
  const { label, date, tianGan, diZhi, name, notes, luck, heChongList } = period;
  const time = level === "year" || level === "luck" ? t("@year年", { year: label }) : t(label);
  return (
    // biome-ignore lint/a11y/useSemanticElements: a focused input would scroll the strip under the finger
    <button
      type="button"
      role="radio"
      className={styles.column}
      data-flashing={isFlashing}
      aria-label={`${time} ${name ? t(name) : tianGan + diZhi}`}
      aria-checked={isSelected}
      tabIndex={isSelected ? 0 : -1}
      onClick={() => onSelect(place)}
      onPointerDown={onTouch && (() => onTouch(place))}
      onDoubleClick={onDoubleTap && (() => onDoubleTap(place))}
    >
      {heChongList.length > 0 && (
        <span className={styles.marks}>
          <MeetingMarks meetings={heChongList} />
        </span>
      )}
      <span className={styles.label}>{t(label)}</span>
      {date && <small className={styles.date}>{date}</small>}
      {name ? <span className={styles.name}>{t(name)}</span> : pillarLines(period)}
      {notes && <small className={styles.notes}>{notes.map(tWords).join("\n")}</small>}
      {luck !== undefined && <small className={styles.luck}>{luck && t(luck)}</small>}
    </button>
  );
});
