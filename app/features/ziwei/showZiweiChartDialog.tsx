import { observer } from "mobx-react-lite";
import { useState } from "react";
import { HourUnknown } from "#app/charts/detail/HourUnknown.tsx";
import { t } from "#app/core/i18n/t.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { platform } from "#app/platform/platform.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { showCenteredDialog } from "#app/widgets/dialogs/showCenteredDialog.tsx";
import { ZiweiChartGrid } from "./board/ZiweiChartGrid.tsx";
import { ZiweiCenterPanel } from "./centre/ZiweiCenterPanel.tsx";
import type { ShownChart } from "./ShownChart.ts";
import styles from "./showZiweiChartDialog.module.css";

/** Shows a chart by itself. Another palace can be looked at, and nothing changes outside. */
export const showZiweiChartDialog = (shown: ShownChart) => showCenteredDialog(<ChartDialog first={shown} />);

/** The close button, and the room around it and above the board. */
const BESIDE_BOARD = 104;
/** What is said above the chart of noon. */
const LINE = 28;

const ChartDialog = observer(function ChartDialog({ first }: { first: ShownChart }) {
  const page = usePage();
  const [shown, setShown] = useState({ ...first, palaceHighlighted: false });
  const { top, bottom } = platform.insets.now();
  const tapPalace = (selectedPalaceIndex: number) => {
    const isSame = selectedPalaceIndex === shown.selectedPalaceIndex;
    setShown({ ...shown, selectedPalaceIndex, palaceHighlighted: !(isSame && shown.palaceHighlighted) });
  };
  return (
    <div className={styles.dialog}>
      <h2 hidden>{t("命盘")}</h2>
      <div className={styles.chart}>
        {shown.hourUnknown && <HourUnknown />}
        <ZiweiChartGrid
          shown={shown}
          centre={<ZiweiCenterPanel shown={shown} />}
          palaceCellHeight={136}
          availableHeight={innerHeight - 2 * Math.max(top, bottom) - BESIDE_BOARD - (shown.hourUnknown ? LINE : 0)}
          showDirectionLabels={false}
          onPalaceTap={tapPalace}
        />
      </div>
      <button type="button" className={styles.close} aria-label={t("关闭")} onClick={() => page.close()}>
        <AppImage src="assets/icons/guanbi_icon.png" width={44} height={44} />
      </button>
    </div>
  );
});
