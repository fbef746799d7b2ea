/*
 * Lists the relations of one half of a flow, a FlowRow for each. The choice in of picks both the
 * characters and the relations, so that the two belong together.
 */
import { observer } from "mobx-react-lite";
import type { CirculationTabPageState } from "./CirculationTabPageState.ts";
import type { Flow } from "./Flow.ts";
import { FlowRow } from "./FlowRow.tsx";
import styles from "./FlowRows.module.css";

interface FlowRowsProps {
  tab: CirculationTabPageState;
  flow: Flow;
  of: "stems" | "branches";
}

/** All relations among the stems, or among the branches. */
export const FlowRows = observer(function FlowRows({ tab, flow, of }: FlowRowsProps) {
  // 辛巳 癸巳 癸未 丁巳 gives 辛 癸 癸 丁 for the stems. A missing character becomes an empty string and keeps
  // its place, because relations refer to columns by index.
  const characters = flow.columns.map((pillar) => pillar[of === "stems" ? 0 : 1] ?? "");
  return (
    <ul className={styles.rows} data-key={of}>
      {flow[of].map((relation) => (
        <FlowRow
          key={relation.relation + relation.indexList.join()}
          relation={relation}
          characters={characters}
          names={tab.names}
        />
      ))}
    </ul>
  );
});
