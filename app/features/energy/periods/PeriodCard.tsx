import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { t } from "#app/core/i18n/t.ts";
import { InPicture } from "#app/widgets/Tappable.tsx";
import type { WeeklyEnergyModel } from "#contract/energy.ts";
import { explainDays } from "../explainDays.ts";
import { Who } from "../Who.tsx";
import styles from "./PeriodCard.module.css";

interface PeriodCardProps {
  energy: Pick<WeeklyEnergyModel, "name" | "gender" | "birthday" | "shengXiao" | "timePeriod" | "score">;
  /** 本周综合运势 */
  label: string;
}

/** Whose week or month it is, from when to when, and how it goes. */
export const PeriodCard = observer(function PeriodCard({ energy, label }: PeriodCardProps) {
  const isInPicture = useContext(InPicture);
  return (
    <Who person={energy}>
      <dl className={styles.facts}>
        <div>
          <dt>{t("时间周期")}</dt>
          <dd>{energy.timePeriod}</dd>
        </div>
        <div>
          <dt>
            {label}
            {!isInPicture && (
              <button type="button" className={styles.rule} onClick={() => explainDays("计分方法")}>
                {t("计分方法")}
              </button>
            )}
          </dt>
          <dd className={styles.score}>{t("@score分", { score: energy.score })}</dd>
        </div>
      </dl>
    </Who>
  );
});
