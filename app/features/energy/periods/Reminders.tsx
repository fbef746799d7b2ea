import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { t } from "#app/core/i18n/t.ts";
import { Card } from "#app/widgets/Card.tsx";
import { Help } from "#app/widgets/Help.tsx";
import { InPicture } from "#app/widgets/Tappable.tsx";
import type { WeeklyEnergyReminderModel } from "#contract/energy.ts";
import { explainDays } from "../explainDays.ts";
import styles from "./Reminders.module.css";

/** 流日提醒: the days that meet a pillar of the birth. */
export const Reminders = observer(function Reminders({ days }: { days: readonly WeeklyEnergyReminderModel[] }) {
  const isInPicture = useContext(InPicture);
  if (days.length === 0) return null;
  return (
    <Card
      title={t("流日提醒")}
      tools={!isInPicture && <Help label={t("合冲")} onTap={() => explainDays("合冲说明")} />}
    >
      <ol className={styles.days}>
        {days.map(({ date, ganZhi, descList }) => (
          <li key={date}>
            <b>{[ganZhi, date].filter(Boolean).join("  ")}</b>
            <div>
              {descList.map((tag) => (
                <span key={tag} data-clashes={/[克剋冲沖]/.test(tag)}>
                  {tag}
                </span>
              ))}
            </div>
          </li>
        ))}
      </ol>
    </Card>
  );
});
