import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Card } from "#app/widgets/Card.tsx";
import type { MonthlyEnergyModel } from "#contract/energy.ts";
import { Below } from "../Below.tsx";
import { Aspect } from "./Aspect.tsx";
import { MonthOverview } from "./MonthOverview.tsx";
import { PeriodCard } from "./PeriodCard.tsx";
import { Reminders } from "./Reminders.tsx";
import { Season } from "./Season.tsx";
import { Trend } from "./Trend.tsx";

export const MonthlyEnergy = observer(function MonthlyEnergy({ energy }: { energy: MonthlyEnergyModel }) {
  const { overview, fiveElementSeason, wealthContent, emotionContent, careerContent, monthlyMessage } = energy;
  return (
    <>
      <PeriodCard energy={energy} label={t("本月综合运势")} />
      <Card title={t("本月趋势")}>
        <Trend scores={energy.trendScoreList.map(({ score }) => score)} />
        <p>{energy.trend}</p>
      </Card>
      <Below>
        {overview && <MonthOverview overview={overview} />}
        {fiveElementSeason && <Season season={fiveElementSeason} />}
        <Card title={t("本月解读")}>
          <Aspect topic="wealth" label={t("财富方面")} content={wealthContent} />
          <Aspect topic="relationship" label={t("情感方面")} content={emotionContent} />
          <Aspect topic="career" label={t("事业方面")} content={careerContent} />
        </Card>
        <Reminders days={energy.liuRiReminderList} />
        {monthlyMessage && (
          <Card title={t("月度寄语")}>
            <p>{monthlyMessage}</p>
          </Card>
        )}
      </Below>
    </>
  );
});
