import { observer } from "mobx-react-lite";
import { analysisRows } from "#app/charts/fourPillars/grid/analysisRows.ts";
import { FactRow } from "#app/charts/fourPillars/grid/FactRow.tsx";
import { Table } from "#app/charts/fourPillars/grid/Row.tsx";
import { ShenShaRow } from "#app/charts/fourPillars/grid/ShenShaRow.tsx";
import { t } from "#app/core/i18n/t.ts";
import { StemsAndSpirits } from "./XiPanPillars.tsx";
import styles from "./XiPanRows.module.css";
import type { XiPanTabPageState } from "./XiPanTabPageState.ts";

/** The facts below the pillars, in stripes that go on from the rows above them. */
export const XiPanRows = observer(function XiPanRows({ tab }: { tab: XiPanTabPageState }) {
  const { grid, stemsPin, taiSui } = tab;
  const rows = analysisRows.filter(({ setting }) => grid.isShown(setting));
  const above = Number(grid.isShown("showXpCangGan")) + Number(taiSui !== undefined);
  const isStriped = (place: number) => (place + above) % 2 === 0;
  return (
    <Table label={t("四柱详情")} className={styles.rows}>
      {!stemsPin.isOn && <StemsAndSpirits tab={tab} />}
      {rows.map((fact, place) => (
        <FactRow key={fact.setting} grid={grid} fact={fact} isStriped={isStriped(place)} />
      ))}
      {grid.isShown("showXpShenSha") && (
        <ShenShaRow
          grid={grid}
          isStriped={isStriped(rows.length)}
          isExpanded={tab.isShenShaExpanded}
          onToggle={() => {
            tab.isShenShaExpanded = !tab.isShenShaExpanded;
          }}
        />
      )}
    </Table>
  );
});
