import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { Card } from "#app/widgets/Card.tsx";
import { luckyColors } from "#engines/days/index.ts";
import styles from "./LuckyColors.module.css";

/** 幸运颜色: the colours of the day, from the best to the worst. */
export const LuckyColors = observer(function LuckyColors({ day }: { day: number }) {
  return (
    <Card title={t("幸运颜色")}>
      <ul className={styles.columns}>
        {luckyColors(day).map(({ level, systems }) => (
          <li key={level}>
            <div className={styles.colors}>
              {systems.map(({ name, color }) => (
                <span key={name} style={{ background: color }} />
              ))}
              <strong>{t(level)}</strong>
            </div>
            {systems.map(({ name }) => (
              <span key={name}>{t(name)}</span>
            ))}
          </li>
        ))}
      </ul>
    </Card>
  );
});
