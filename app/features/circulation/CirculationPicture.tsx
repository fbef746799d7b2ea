import { observer } from "mobx-react-lite";
import styles from "./CirculationPicture.module.css";
import type { CirculationTabPageState } from "./CirculationTabPageState.ts";
import { FlowPillars } from "./FlowPillars.tsx";
import { FlowRows } from "./FlowRows.tsx";

/** The flow of a chart as it is sent to others: everything at once, where the tab scrolls. */
export const CirculationPicture = observer(function CirculationPicture({ tab }: { tab: CirculationTabPageState }) {
  const { flow } = tab;
  if (!flow) return null;
  return (
    <div className={styles.card}>
      <FlowRows tab={tab} flow={flow} of="stems" />
      <FlowPillars tab={tab} flow={flow} />
      <FlowRows tab={tab} flow={flow} of="branches" />
    </div>
  );
});
