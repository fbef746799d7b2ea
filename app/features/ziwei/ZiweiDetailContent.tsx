import { observer } from "mobx-react-lite";
import type { ShownRecord } from "#app/charts/detail/ShownRecord.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { useSize } from "#app/widgets/useSize.ts";
import { PHONE_WIDTH, ZiweiChartGrid } from "./board/ZiweiChartGrid.tsx";
import { ZiweiCenterPanel } from "./centre/ZiweiCenterPanel.tsx";
import { DoubleTapTip, TIP_HEIGHT } from "./DoubleTapTip.tsx";
import { showZiweiPalaceDetailDialog } from "./dialogs/showZiweiPalaceDetailDialog.tsx";
import { ZiweiFlowTable } from "./flow/ZiweiFlowTable.tsx";
import { ZiweiInterpretationClassicsPanel } from "./panel/ZiweiInterpretationClassicsPanel.tsx";
import type { ShownChart } from "./ShownChart.ts";
import styles from "./ZiweiDetailContent.module.css";
import { ZiweiSchoolSwitch } from "./ZiweiSchoolSwitch.tsx";
import { ZiweiSkeleton } from "./ZiweiSkeleton.tsx";
import type { ZiweiTabState } from "./ZiweiTabState.ts";

/** Below a board that fills the page the first times can still be seen. */
const TIMES_IN_SIGHT = 44;
/** On a tablet's board that is less wide small texts strain the eyes: held sideways, it is rather scrolled. */
const TABLET_WIDTH = 560;

/** The Ziwei chart of a record with the times of its life. */
export const ZiweiDetailContent = observer(function ZiweiDetailContent({ tab }: { tab: ZiweiTabState }) {
  const [room, { height }] = useSize();
  const { shownChart: shown, selection, problem } = tab;
  if (problem) return <RetryWidget message={t(problem)} onRetry={() => tab.load("record")} />;
  if (!shown) return <ZiweiSkeleton />;
  const showsTip = tab.doubleTapTip.isShown;
  return (
    <div className={styles.tab}>
      <div ref={room} className={styles.room} />
      <div className={styles.list}>
        {showsTip && <DoubleTapTip onHide={() => tab.doubleTapTip.hide()} />}
        <div className={styles.chart}>
          <ZiweiChartGrid
            shown={shown}
            centre={<ZiweiCenterPanel shown={shown} tab={tab} />}
            availableHeight={height - TIMES_IN_SIGHT - (showsTip ? TIP_HEIGHT : 0)}
            leastWidth={height > PHONE_WIDTH ? TABLET_WIDTH : PHONE_WIDTH}
            onPalaceTap={(index) => selection.tapPalace(index)}
            onPalaceDoubleTap={(index) => showZiweiPalaceDetailDialog(shown, index)}
          />
        </div>
        <ZiweiFlowTable tab={tab} />
        {tab.school === "三合" && <ZiweiInterpretationClassicsPanel tab={tab} />}
      </div>
      <div className={styles.schools}>
        <ZiweiSchoolSwitch
          school={tab.school}
          onSelected={(school) => tab.selectSchool(school)}
          hasNotes={!tab.record.isReadOnly}
          onNoteTap={() => openNotes(tab.record, shown)}
        />
      </div>
    </div>
  );
});

async function openNotes(record: ShownRecord, shown: ShownChart) {
  const { archiveId } = record;
  await locator.get(Navigator).push("/ziwei/note", { parameters: { archiveId }, argument: shown });
  record.savedNotes++;
}
