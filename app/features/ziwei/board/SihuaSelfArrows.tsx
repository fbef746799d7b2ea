import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { ZiweiVisuals } from "../ZiweiVisuals.ts";
import { arrowPath } from "./arrowPath.ts";
import type { CellSize } from "./boardGeometry.ts";
import styles from "./Lines.module.css";
import type { PalaceCell } from "./palaceCells.ts";
import { selfArrows } from "./selfArrows.ts";
import type { StarPlace } from "./starPlaces.ts";

interface SihuaSelfArrowsProps {
  cell: PalaceCell;
  places: readonly StarPlace[];
  size: CellSize;
}

/** 自化, out of the board. */
export const SihuaSelfArrows = observer(function SihuaSelfArrows({ cell, places, size }: SihuaSelfArrowsProps) {
  const arrows = selfArrows(cell.palace.index, cell.stars, places, size);
  if (!arrows.length) return null;
  return (
    <svg className={styles.arrows} data-key="self" aria-hidden>
      {arrows.map(({ mutagen, points, letter }) => (
        <g key={mutagen}>
          <path d={arrowPath(points, 4.5)} />
          <text x={letter.x} y={letter.y}>
            {t(ZiweiVisuals.sihuaPanSixiangText(mutagen, cell.display.panSixiang))}
          </text>
        </g>
      ))}
    </svg>
  );
});
