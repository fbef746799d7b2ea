import { observer } from "mobx-react-lite";
import { useMemo } from "react";
import { NoteBoard } from "#app/charts/fourPillars/luck/NoteBoard.tsx";
import { yearPeriods } from "#app/charts/fourPillars/luck/Period.ts";
import { PeriodStrip } from "#app/charts/fourPillars/luck/PeriodStrip.tsx";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import type { QimenLuckState } from "./QimenLuckState.ts";

/** The luck of a life below its Qimen chart: ten years each, and the years of the chosen ten. */
export const QimenDaYunLiuNianSection = observer(function QimenDaYunLiuNianSection({ luck }: { luck: QimenLuckState }) {
  const { qimenShowDaYun, qimenShowLiuNian } = locator.get(SettingController).config;
  const { periods, year, years, hasYears } = luck;
  const shownYears = useMemo(() => yearPeriods(years), [years]);
  const select = (chosen: number) => {
    luck.year = chosen;
  };
  if (luck.isLoading) return <SkeletonLoader height={94} borderRadius={12} />;
  if (periods.length === 0) return <RetryWidget onRetry={() => luck.load()} />;
  return (
    <>
      {qimenShowDaYun === 1 && (
        <NoteBoard
          periods={periods}
          year={year}
          onSelect={select}
          hasYears={hasYears}
          onYearsChanged={(isOn) => {
            luck.hasYears = isOn;
          }}
        />
      )}
      {qimenShowLiuNian === 1 && (
        <PeriodStrip
          level="year"
          periods={shownYears}
          selected={years.findIndex((each) => each.year === year)}
          onSelect={(place) => select(years[place]?.year ?? year)}
        />
      )}
    </>
  );
});
