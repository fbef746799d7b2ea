import { observer } from "mobx-react-lite";
import { type KeyboardEvent, type MouseEvent, useRef } from "react";
import { t } from "#app/core/i18n/t.ts";
import { palaceTitle } from "../palaceTexts.ts";
import { type CellSize, cornerOf, placeOf } from "./boardGeometry.ts";
import styles from "./PalaceButton.module.css";
import type { PalaceCell } from "./palaceCells.ts";
import { ZiweiPalaceCell } from "./ZiweiPalaceCell.tsx";

/** Two taps within this time are one double tap. */
const DOUBLE_TAP_TIME = 300;

interface PalaceButtonProps {
  cell: PalaceCell;
  size: CellSize;
  onTap?: ((palaceIndex: number) => void) | undefined;
  onDoubleTap?: ((palaceIndex: number) => void) | undefined;
}

/** A palace in its place on the board. A tap acts at once, also when a second one follows and opens the palace. */
export const PalaceButton = observer(function PalaceButton({ cell, size, onTap, onDoubleTap }: PalaceButtonProps) {
  const lastTap = useRef(Number.NEGATIVE_INFINITY);
  const { index, name, heavenlyStem, earthlyBranch, majorStars } = cell.palace;
  const { x: left, y: top } = cornerOf(index, size);
  const { column, row } = placeOf(index);
  const place = { className: styles.palace, style: { left, top, ...size }, "data-column": column, "data-row": row };
  if (!onTap)
    return (
      <div {...place}>
        <ZiweiPalaceCell cell={cell} size={size} />
      </div>
    );

  const tap = ({ detail, timeStamp }: MouseEvent) => {
    // Whoever does not point opens the palace at once: there everything in it can be read.
    if (onDoubleTap && (detail === 0 || timeStamp - lastTap.current < DOUBLE_TAP_TIME)) {
      lastTap.current = Number.NEGATIVE_INFINITY;
      onDoubleTap(index);
    } else {
      lastTap.current = timeStamp;
      onTap(index);
    }
  };
  const mark = (event: KeyboardEvent) => {
    if (event.key !== " ") return;
    event.preventDefault();
    onTap(index);
  };
  const label = [palaceTitle(name), heavenlyStem, earthlyBranch, ...majorStars.map((star) => star.name)];
  return (
    <button type="button" aria-label={label.map((word) => t(word)).join(" ")} onClick={tap} onKeyDown={mark} {...place}>
      <ZiweiPalaceCell cell={cell} size={size} />
    </button>
  );
});
