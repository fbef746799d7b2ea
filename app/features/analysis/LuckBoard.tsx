/*
 * Binds the board of luck periods to the tab and the walk. Taps go to the tab, and what changes
 * there or in the walk comes back as props.
 */
import { observer } from "mobx-react-lite";
import { useMemo } from "react";
import { LUCK } from "#app/charts/fourPillars/grid/pillarPlaces.ts";
import { NoteBoard } from "#app/charts/fourPillars/luck/NoteBoard.tsx";
import type { LifeTime } from "#contract/notes.ts";
import type { XipanRelationTip } from "#engines/bazi/index.ts";
import type { LuckWalk } from "./LuckWalk.ts";
import { tipsAt } from "./tipsAt.ts";
import type { XiPanTabPageState } from "./XiPanTabPageState.ts";

interface LuckBoardProps {
  tab: XiPanTabPageState;
  walk: LuckWalk;
}

/** The periods of luck to walk on. */
export const LuckBoard = observer(function LuckBoard({ tab, walk }: LuckBoardProps) {
  // Built once per tab, so steps of the walk don't hand the board new handlers.
  const actions = useMemo(
    () => ({
      onSelect: (year: number) => void tab.select("year", year),
      onDoubleTap: (time: LifeTime) => tab.addLifeEvent(time),
      onTipTap: (tip: XipanRelationTip) => tab.show(tip),
      onYearsChanged: (hasYears: boolean) => {
        tab.hasAllYears = hasYears;
      },
    }),
    [tab],
  );
  // The year is the wanted one and moves at once; the tips belong to the step and change only when
  // it has arrived.
  return (
    <NoteBoard
      periods={walk.life.chart.daYunList}
      year={walk.year}
      tips={tipsAt(walk.step.pillars, LUCK)}
      isFlashing={tab.grid.blink.isOn(LUCK)}
      taiSui={tab.taiSui}
      hasYears={tab.hasAllYears}
      {...actions}
    />
  );
});
