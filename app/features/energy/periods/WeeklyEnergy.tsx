import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Card } from "#app/widgets/Card.tsx";
import type { WeeklyEnergyModel } from "#contract/energy.ts";
import { Below } from "../Below.tsx";
import { Aspect } from "./Aspect.tsx";
import { PeriodCard } from "./PeriodCard.tsx";
import { Reminders } from "./Reminders.tsx";

export const WeeklyEnergy = observer(function WeeklyEnergy({ energy }: { energy: WeeklyEnergyModel }) {
  return (
    <>
      <PeriodCard energy={energy} label={t("本周综合运势")} />
      <Card title={t("本周解读")}>
        <Aspect topic="wealth" label={t("财运方面")} {...energy.caiYun} />
        <Aspect topic="relationship" label={t("情感方面")} {...energy.qingGan} />
        <Aspect topic="career" label={t("事业方面")} {...energy.shiYe} />
      </Card>
      <Below>
        <Reminders days={energy.liuRiReminderList} />
      </Below>
    </>
  );
});
