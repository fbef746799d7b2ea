import { observer } from "mobx-react-lite";
import { LearnTipService } from "#app/charts/learnTips/LearnTipService.ts";
import { showAsyncLearnTipDialog } from "#app/charts/learnTips/showLearnTipDialog.tsx";
import { t } from "#app/core/i18n/t.ts";
import { Help } from "#app/widgets/Help.tsx";
import type { ScoreDetail } from "#contract/lifeCurve.ts";
import styles from "./CurveCard.module.css";
import { HEIGHT, YearPlot } from "./YearPlot.tsx";

const SCORES = [0, 25, 50, 75, 100];

/** 流年走势图 */
export const CurveCard = observer(function CurveCard({ years }: { years: readonly ScoreDetail[] }) {
  const explain = () =>
    showAsyncLearnTipDialog(() => new LearnTipService().getExplain("计分方法", "lifeCurve"), t("计分方法"));
  return (
    <section className={styles.card}>
      <header className={styles.header}>
        <h2>{t("流年走势图")}</h2>
        <Help label={t("流年走势图")} onTap={explain} />
        <ul className={styles.legend}>
          <li>{t("运势下跌 / 凶")}</li>
          <li data-rising>{t("运势上涨 / 吉")}</li>
        </ul>
      </header>
      <div className={styles.chart}>
        <span className={styles.axis}>{t("运势分")}</span>
        <div className={styles.scores} style={{ height: HEIGHT }} aria-hidden>
          {SCORES.map((score) => (
            <span key={score} style={{ bottom: `${score}%` }}>
              {score}
            </span>
          ))}
        </div>
        <YearPlot years={years} />
      </div>
    </section>
  );
});
