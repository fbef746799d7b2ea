import { observer } from "mobx-react-lite";
import { useContext, useMemo } from "react";
import { t, text } from "#app/core/i18n/t.ts";
import { SmallSwitch } from "#app/widgets/choices/SmallSwitch.tsx";
import { InPicture } from "#app/widgets/Tappable.tsx";
import type { DaYunModel } from "#contract/analysis.ts";
import { DA_YUN, type LifeTime } from "#contract/notes.ts";
import { LuckYears, LuckYearsSide } from "./LuckYears.tsx";
import styles from "./NoteBoard.module.css";
import { luckPeriods } from "./Period.ts";
import { PeriodStrip, type PeriodStripProps } from "./PeriodStrip.tsx";

interface NoteBoardProps extends Pick<PeriodStripProps, "tips" | "onTipTap" | "isFlashing" | "taiSui"> {
  /** The luck of a life, as the chart of the analysis holds it. */
  periods: readonly DaYunModel[];
  /** The calendar year that is chosen, and with it its period. */
  year: number;
  /** A period stands for its first year. */
  onSelect: (year: number) => void;
  /** Told of a period or a year that is tapped twice. */
  onDoubleTap?: (time: LifeTime) => void;
  /** Whether the years of all periods stand below them. */
  hasYears: boolean;
  onYearsChanged: (hasYears: boolean) => void;
}

/** 大运: the luck of a whole life side by side, and on demand every single year of it. */
export const NoteBoard = observer(function NoteBoard(props: NoteBoardProps) {
  const { periods, year, onSelect, onDoubleTap, hasYears, onYearsChanged, ...strip } = props;
  const shown = useMemo(() => luckPeriods(periods), [periods]);
  const years = { periods, year, onSelect, onDoubleTap };
  const isInPicture = useContext(InPicture);
  return (
    <PeriodStrip
      {...strip}
      level="luck"
      periods={shown}
      selected={periods.findIndex(({ startYear, endYear }) => startYear <= year && year <= endYear)}
      onSelect={(place) => onSelect(periods[place]?.startYear ?? year)}
      onDoubleTap={
        onDoubleTap &&
        ((place) => {
          const { startYear = year, ganZhiList = [], isXiaoYun } = periods[place] ?? {};
          const ganZhi = isXiaoYun === 1 ? text("小运") : ganZhiList.join("");
          onDoubleTap({ yearType: DA_YUN, year: startYear, ganZhi });
        })
      }
      title={
        !isInPicture && (
          <SmallSwitch
            value={hasYears}
            onChanged={onYearsChanged}
            isTiny
            label={t("显示所有流年")}
            className={styles.switch}
          >
            <span>{t("大运")}</span>
          </SmallSwitch>
        )
      }
      below={hasYears && <LuckYears {...years} />}
      besideBelow={hasYears && <LuckYearsSide />}
    />
  );
});
