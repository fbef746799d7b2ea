import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { tWords } from "#app/core/i18n/tWords.ts";
import { getWxColor } from "#app/core/theme/elementColors.ts";
import type { GanZhiRelation } from "#contract/baseChart.ts";
import styles from "./GanZhiRelationLines.module.css";

interface GanZhiRelationLinesProps {
  relations: readonly GanZhiRelation[];
  /** How many pillars stand side by side. */
  columns: number;
  /** The side on which the pillars lie that are joined. */
  direction: "top" | "bottom";
  /** How a combination that does not transform is drawn: 1 solid, 2 dashed, 3 not at all. */
  heErBuHuaType: number;
}

/** The height of a line with its name, and how far it reaches towards the pillars. */
const ROW = 20;
const REACH = 9;

const DASHED = 2;
const HIDDEN = 3;

/** The relations of a row of stems or branches, a line each, beside the column of the labels. */
export const GanZhiRelationLines = observer(function GanZhiRelationLines(props: GanZhiRelationLinesProps) {
  const { columns, direction, heErBuHuaType } = props;
  const lookOf = ({ heErBuHua }: GanZhiRelation) => (heErBuHua === 1 ? heErBuHuaType : 1);
  const shown = props.relations.filter((each) => each.indexList.length > 0 && lookOf(each) < HIDDEN);
  if (!shown.length) return null;
  const height = ROW * shown.length;
  const lines = (isDashed: boolean) =>
    shown.map((each, row) => ((lookOf(each) === DASHED) === isDashed ? lineOf(each, row, direction) : "")).join("");
  return (
    <div className={styles.lines} style={{ height }} aria-hidden>
      {/* A unit across is a column, whatever its width. */}
      <svg viewBox={`0 0 ${columns} ${height}`} preserveAspectRatio="none" aria-hidden>
        <path d={lines(false)} />
        <path className={styles.dashed} d={lines(true)} />
      </svg>
      {shown.map(({ relation, indexList }, row) => {
        const element = /[金木水火土]$/.exec(relation)?.[0];
        const middle = (Math.min(...indexList) + Math.max(...indexList) + 1) / 2;
        const place = { top: ROW * row, left: `${(100 * middle) / columns}%` };
        return (
          <span
            // biome-ignore lint/suspicious/noArrayIndexKey: a new line takes the place of the old one
            key={row}
            className={styles.name}
            data-element={element !== undefined}
            style={{ ...place, "--element": element && getWxColor(element) } as CSSProperties}
          >
            {Array.from(tWords(relation), (character, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: as above
              <b key={place}>{character}</b>
            ))}
          </span>
        );
      })}
    </div>
  );
});

/** From the first pillar to the last, with an end at each that is joined. */
function lineOf({ indexList }: GanZhiRelation, row: number, direction: "top" | "bottom"): string {
  const middle = ROW * (row + 0.5);
  const ends = indexList.map((index) => `M${index + 0.5} ${middle}v${direction === "bottom" ? REACH : -REACH}`);
  return `M${Math.min(...indexList) + 0.5} ${middle}H${Math.max(...indexList) + 0.5}${ends.join("")}`;
}
