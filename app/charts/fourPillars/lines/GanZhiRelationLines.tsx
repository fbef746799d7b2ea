import { observer } from "mobx-react-lite";
import type { GanZhiRelation } from "#contract/baseChart.ts";
import styles from "./GanZhiRelationLines.module.css";
import { RelationName } from "./RelationName.tsx";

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

/** The relations of a row of stems or branches, a line each, beside the column of the labels, which is `--labels` wide. */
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
        const middle = (Math.min(...indexList) + Math.max(...indexList) + 1) / 2;
        const place = { top: ROW * row, left: `${(100 * middle) / columns}%` };
        // biome-ignore lint/suspicious/noArrayIndexKey: a new line takes the place of the old one
        return <RelationName key={row} relation={relation} place={place} />;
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
