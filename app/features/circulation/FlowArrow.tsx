import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { t } from "#app/core/i18n/t.ts";
import type { SiZhuRelation } from "#contract/circulation.ts";
import styles from "./FlowArrow.module.css";

/** Where they stand in the block of pillars. */
export const rows = { names: 1, stems: 2, between: 3, branches: 4 };

interface FlowArrowProps {
  arrow: SiZhuRelation;
  /** The eight characters of the birth: the stems, year first, then the branches. */
  characters: readonly string[];
  /** How many columns stand before those of the birth. */
  before: number;
}

/** How a character acts on its neighbour: it produces it (生), restrains it (克), or both help each other (助). */
export const FlowArrow = observer(function FlowArrow({ arrow, characters, before }: FlowArrowProps) {
  const { indexList, relation } = arrow;
  const [from = 0, to = 0] = indexList;
  const isAcross = from % 4 !== to % 4;
  const direction = isAcross ? (from < to ? "right" : "left") : from < to ? "down" : "up";
  const column = before + 1 + Math.min(from % 4, to % 4);
  const place: CSSProperties = isAcross
    ? { gridRow: from < 4 ? rows.stems : rows.branches, gridColumn: `${column} / span 2` }
    : { gridRow: rows.between, gridColumn: column };
  return (
    <span
      role="img"
      className={styles.arrow}
      data-direction={direction}
      data-kind={relation}
      style={place}
      aria-label={`${characters[from]}${t(relation)}${characters[to]}`}
    >
      <span className={styles.name}>{t(relation)}</span>
    </span>
  );
});
