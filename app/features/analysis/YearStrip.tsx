import { observer } from "mobx-react-lite";
import { useMemo } from "react";
import { yearPeriods } from "#app/charts/fourPillars/luck/Period.ts";
import { PeriodStrip } from "#app/charts/fourPillars/luck/PeriodStrip.tsx";
import { stripLevels } from "#app/charts/fourPillars/luck/stripLevels.ts";
import { LIU_NIAN } from "#contract/notes.ts";
import type { XipanRelationTip } from "#engines/bazi/index.ts";
import type { LuckWalk } from "./LuckWalk.ts";
import { tipsAt } from "./tipsAt.ts";
import type { XiPanTabPageState } from "./XiPanTabPageState.ts";

interface YearStripProps {
  tab: XiPanTabPageState;
  walk: LuckWalk;
}

/** The years of the selected period of luck to walk on. */
export const YearStrip = observer(function YearStrip({ tab, walk }: YearStripProps) {
  const { place } = stripLevels.year;
  const years = walk.step.beside.luck.period.liuNianList;
  // Only what is new is drawn: neither periods nor actions may change with every step.
  const periods = useMemo(() => yearPeriods(years), [years]);
  const actions = useMemo(() => {
    const yearAt = (at: number) => years[at]?.year ?? 0;
    return {
      onSelect: (at: number) => void tab.select("year", yearAt(at)),
      onTouch: (at: number) => walk.ask("year", yearAt(at)),
      onDoubleTap: (at: number) => {
        const { tianGan = "", diZhi = "" } = years[at] ?? {};
        tab.addLifeEvent({ yearType: LIU_NIAN, year: yearAt(at), ganZhi: tianGan + diZhi });
      },
      onTipTap: (tip: XipanRelationTip) => tab.show(tip),
    };
  }, [tab, walk, years]);
  return (
    <PeriodStrip
      level="year"
      periods={periods}
      selected={years.findIndex(({ year }) => year === walk.year)}
      tips={tipsAt(walk.step.pillars, place)}
      isFlashing={tab.grid.blink.isOn(place)}
      taiSui={tab.taiSui}
      {...actions}
    />
  );
});
