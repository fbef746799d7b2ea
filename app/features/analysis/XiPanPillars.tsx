import { observer } from "mobx-react-lite";
import { Branches, Stems } from "#app/charts/fourPillars/grid/Characters.tsx";
import { HiddenStems } from "#app/charts/fourPillars/grid/HiddenStems.tsx";
import { MainStars } from "#app/charts/fourPillars/grid/MainStars.tsx";
import { PillarNames } from "#app/charts/fourPillars/grid/PillarNames.tsx";
import { Table } from "#app/charts/fourPillars/grid/Row.tsx";
import { GanZhiRelationLines } from "#app/charts/fourPillars/lines/GanZhiRelationLines.tsx";
import { PillarSpirits } from "#app/charts/fourPillars/spirits/PillarSpirits.tsx";
import { t } from "#app/core/i18n/t.ts";
import styles from "./XiPanPillars.module.css";
import type { XiPanTabPageState } from "./XiPanTabPageState.ts";

/** The pillars of the birth and those of the selected luck, with the lines that join them. */
export const XiPanPillars = observer(function XiPanPillars({ tab }: { tab: XiPanTabPageState }) {
  const { grid, walk, stemsPin, taiSui } = tab;
  if (!walk) return null;
  const { ganRelationList, zhiRelationList } = walk.relations;
  const lines = { columns: grid.pillars.length, heErBuHuaType: grid.config.heErBuHuaType };
  return (
    <section data-key="pillars">
      <Table label={t("四柱")} className={styles.block}>
        <PillarNames grid={grid} />
        {taiSui !== undefined && <PillarSpirits grid={grid} of="tianGan" taiSui={taiSui} />}
        {grid.isShown("showXpZhuXing") && <MainStars grid={grid} />}
        <GanZhiRelationLines relations={ganRelationList} direction="bottom" {...lines} />
        <Stems grid={grid} />
        <Branches grid={grid} />
        <GanZhiRelationLines relations={zhiRelationList} direction="top" {...lines} />
        {stemsPin.isOn && <StemsAndSpirits tab={tab} />}
      </Table>
    </section>
  );
});

/** What is pinned to the pillars, or scrolls with the rest. */
export const StemsAndSpirits = observer(function StemsAndSpirits({ tab }: { tab: XiPanTabPageState }) {
  const { grid, stemsPin, taiSui } = tab;
  const hasStems = grid.isShown("showXpCangGan");
  return (
    <>
      {hasStems && <HiddenStems grid={grid} isPinned={stemsPin.isOn} onPin={() => stemsPin.toggle()} keepTenGods />}
      {taiSui !== undefined && <PillarSpirits grid={grid} of="diZhi" taiSui={taiSui} isStriped={!hasStems} />}
    </>
  );
});
