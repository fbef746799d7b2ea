import { ZiweiChartGrid } from "./board/ZiweiChartGrid.tsx";
import { ZiweiCenterPanel } from "./centre/ZiweiCenterPanel.tsx";
import type { ShownChart } from "./ShownChart.ts";
import { ZiweiSchoolSwitch } from "./ZiweiSchoolSwitch.tsx";

/** The chart as it is sent to others. */
export const ZiweiPicture = ({ shown }: { shown: ShownChart }) => (
  <div>
    <ZiweiChartGrid shown={shown} centre={<ZiweiCenterPanel shown={shown} />} />
    <ZiweiSchoolSwitch school={shown.school} hasNotes={false} />
  </div>
);
