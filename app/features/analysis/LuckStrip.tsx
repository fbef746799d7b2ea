import { observer } from "mobx-react-lite";
import { useMemo } from "react";
import { yearPeriods } from "#app/charts/fourPillars/Period.ts";
import { PeriodStrip } from "#app/charts/fourPillars/PeriodStrip.tsx";
import { type LevelName, type StripLevel, stripLevels } from "#app/charts/fourPillars/stripLevels.ts";
import type { XipanRelationTip } from "#engines/bazi/index.ts";
import type { LuckWalk } from "./LuckWalk.ts";
import type { XiPanTabPageState } from "./XiPanTabPageState.ts";

interface LuckStripProps {
  tab: XiPanTabPageState;
  walk: LuckWalk;
  level: LevelName;
}

/** A strip to walk on: the years of a period of luck, or what lies in one of them. */
export const LuckStrip = observer(function LuckStrip({ tab, walk, level }: LuckStripProps) {
  const { place, setting }: StripLevel = stripLevels[level];
  const years = walk.step.beside.luck.period.liuNianList;
  // Only what is new is drawn: neither periods nor actions may change with every step.
  const periods = useMemo(() => yearPeriods(years), [years]);
  const actions = useMemo(() => {
    const valueAt = (at: number) => (level === "year" ? (years[at]?.year ?? 0) : at);
    return {
      onSelect: (at: number) => void tab.select(level, valueAt(at)),
      onTouch: (at: number) => walk.ask(level, valueAt(at)),
      onTipTap: (tip: XipanRelationTip) => tab.show(tip),
    };
  }, [tab, walk, level, years]);
  if (setting && !tab.grid.isShown(setting)) return null;
  return (
    <PeriodStrip
      level={level}
      periods={level === "year" ? periods : walk.step.strips[level]}
      selected={level === "year" ? years.findIndex(({ year }) => year === walk.year) : walk.placeIn(level)}
      tips={tab.tipsAt(place)}
      isFlashing={tab.grid.blink.isOn(place)}
      taiSui={level === "year" ? tab.taiSui : undefined}
      {...actions}
    />
  );
});
