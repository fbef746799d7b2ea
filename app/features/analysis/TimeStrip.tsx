import { observer } from "mobx-react-lite";
import { useMemo } from "react";
import { PeriodStrip } from "#app/charts/fourPillars/luck/PeriodStrip.tsx";
import { stripLevels } from "#app/charts/fourPillars/luck/stripLevels.ts";
import type { XipanRelationTip } from "#engines/bazi/index.ts";
import type { LuckWalk } from "./LuckWalk.ts";
import type { TimeLevel } from "./Step.ts";
import { tipsAt } from "./tipsAt.ts";
import type { XiPanTabPageState } from "./XiPanTabPageState.ts";

interface TimeStripProps {
  tab: XiPanTabPageState;
  walk: LuckWalk;
  level: TimeLevel;
}

/** What lies in the selected year to walk on: its months, or the parts of what is selected of them. */
export const TimeStrip = observer(function TimeStrip({ tab, walk, level }: TimeStripProps) {
  const { place, setting } = stripLevels[level];
  const actions = useMemo(
    () => ({
      onSelect: (at: number) => void tab.select(level, at),
      onTouch: (at: number) => walk.ask(level, at),
      onTipTap: (tip: XipanRelationTip) => tab.show(tip),
    }),
    [tab, walk, level],
  );
  const { strips, pillars } = walk.stepIn(level);
  if (!tab.grid.isShown(setting)) return null;
  return (
    <PeriodStrip
      level={level}
      periods={strips[level]}
      selected={walk.placeIn(level)}
      tips={tipsAt(pillars, place)}
      isFlashing={tab.grid.blink.isOn(place)}
      {...actions}
    />
  );
});
