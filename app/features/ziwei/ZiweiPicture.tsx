import { ShareFooter, ShareHeader } from "#app/widgets/share/shareFrame.tsx";
import { ZiweiChartGrid } from "./board/ZiweiChartGrid.tsx";
import { ZiweiCenterPanel } from "./centre/ZiweiCenterPanel.tsx";
import type { ShownChart } from "./ShownChart.ts";
import styles from "./ZiweiPicture.module.css";
import { ZiweiSchoolSwitch } from "./ZiweiSchoolSwitch.tsx";

/** The chart as it is sent to others. */
export const ZiweiPicture = ({ shown, qrText }: { shown: ShownChart; qrText?: string | undefined }) => (
  <div className={styles.picture}>
    <ShareHeader />
    <div>
      <ZiweiChartGrid shown={shown} centre={<ZiweiCenterPanel shown={shown} />} />
      <ZiweiSchoolSwitch school={shown.school} />
    </div>
    <ShareFooter qrText={qrText} />
  </div>
);
