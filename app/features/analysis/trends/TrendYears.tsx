import { observer } from "mobx-react-lite";
import { LifeSection, Words } from "#app/charts/fourPillars/LifeCard.tsx";
import { t } from "#app/core/i18n/t.ts";

interface TrendYearsProps {
  title: string;
  /** As 2031辛亥. */
  years: readonly string[];
  isWarning?: boolean;
}

/** The best years ahead, or the worst. */
export const TrendYears = observer(function TrendYears({ title, years, isWarning }: TrendYearsProps) {
  if (!years.length) return null;
  return (
    <LifeSection>
      <Words title={title} words={years.map((year) => t(year))} isWarning={isWarning} />
    </LifeSection>
  );
});
