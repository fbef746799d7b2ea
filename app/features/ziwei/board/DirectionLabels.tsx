import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import type { CellSize } from "./boardGeometry.ts";
import styles from "./DirectionLabels.module.css";

/** Where each palace lies, beside its row or column. 申 and 寅 are named at the sides. */
const labels = [
  { edge: "top", place: 1, text: text("正南方") },
  { edge: "top", place: 2, text: text("南偏西") },
  { edge: "left", place: 0, text: text("南偏东") },
  { edge: "left", place: 1, text: text("东偏南") },
  { edge: "left", place: 2, text: text("正东方") },
  { edge: "left", place: 3, text: text("东偏北") },
  { edge: "bottom", place: 1, text: text("北偏东") },
  { edge: "bottom", place: 2, text: text("正北方") },
  { edge: "right", place: 0, text: text("西偏南") },
  { edge: "right", place: 1, text: text("正西方") },
  { edge: "right", place: 2, text: text("西偏北") },
  { edge: "right", place: 3, text: text("北偏西") },
] as const;

/** What the labels take at each side of the board. */
export const LABEL_INSET = 14;

/** The directions around the board. */
export const DirectionLabels = observer(function DirectionLabels({ width, height }: CellSize) {
  return labels.map(({ edge, place, text }) => {
    const isHorizontal = edge === "top" || edge === "bottom";
    const along = isHorizontal
      ? { left: LABEL_INSET + place * width, width }
      : { top: LABEL_INSET + place * height, height };
    return (
      <span key={text} className={styles.label} data-vertical={!isHorizontal} style={{ ...along, [edge]: 2 }}>
        <span>{t(text)}</span>
      </span>
    );
  });
});
