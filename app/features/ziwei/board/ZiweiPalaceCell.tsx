import { compareStructural } from "mobx";
import { observer } from "mobx-react-lite";
import { type CSSProperties, memo } from "react";
import { t } from "#app/core/i18n/t.ts";
import type { CellSize } from "./boardGeometry.ts";
import { FeixingFooter } from "./FeixingFooter.tsx";
import { FlowStarLabels } from "./FlowStarLabels.tsx";
import type { PalaceCell } from "./palaceCells.ts";
import { SanheFooter } from "./SanheFooter.tsx";
import { SihuaFooter } from "./SihuaFooter.tsx";
import { SihuaSelfArrows } from "./SihuaSelfArrows.tsx";
import { StarColumns } from "./StarColumns.tsx";
import { topInset } from "./selfArrows.ts";
import { INSET, starPlaces } from "./starPlaces.ts";
import styles from "./ZiweiPalaceCell.module.css";

interface ZiweiPalaceCellProps {
  cell: PalaceCell;
  size: CellSize;
}

const footers = { 三合: SanheFooter, 飞星: FeixingFooter, 四化: SihuaFooter };

const PalaceView = observer(function PalaceView({ cell, size }: ZiweiPalaceCellProps) {
  const { palace, school, sanfang, marks, stars } = cell;
  const isSihua = school === "四化";
  const places = starPlaces(stars, school, size);
  const Footer = footers[school];
  return (
    <div className={styles.cell} style={{ "--cellWidth": `${size.width}px` } as CSSProperties} data-sanfang={sanfang}>
      {isSihua && <SihuaSelfArrows cell={cell} places={places} size={size} />}
      <div className={styles.content} style={isSihua ? { top: INSET + topInset(palace.index) } : undefined}>
        <StarColumns school={school} display={cell.display} stars={stars} places={places} />
        {school === "三合" && <FlowStarLabels cell={cell} places={places} room={size.width - 2 * INSET} />}
        {!isSihua && <Footer cell={cell} />}
      </div>
      {isSihua && <Footer cell={cell} />}
      {marks.length > 0 && (
        <div className={styles.marks}>
          {marks.map((mark) => (
            <span key={mark}>{t(mark)}</span>
          ))}
        </div>
      )}
    </div>
  );
});

/** One of the twelve palaces. It is drawn anew only when something in it has changed. */
export const ZiweiPalaceCell = memo(PalaceView, compareStructural);
