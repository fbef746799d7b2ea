import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import type { TodayEnergyModel } from "#contract/energy.ts";
import { ScoreBar } from "../ScoreBar.tsx";
import { Tags } from "../Tags.tsx";
import styles from "./DayScores.module.css";

/** The day in words and figures, and what is special about it. */
export const DayScores = observer(function DayScores({ energy }: { energy: TodayEnergyModel }) {
  return (
    <>
      <Tags tags={energy.tags} />
      <div className={styles.analysis}>
        <h2>{t("今日能量")}</h2>
        <strong>{energy.score}</strong>
        <p>{energy.yunShiAnalyze.trim()}</p>
      </div>
      <div>
        <Score topic="wealth" label={t("财富")} score={energy.cyScore} />
        <Score topic="relationship" label={t("情感")} score={energy.qgScore} />
        <Score topic="career" label={t("事业")} score={energy.syScore} />
      </div>
    </>
  );
});

const Score = ({ topic, label, score }: { topic: string; label: string; score: string }) => (
  <div className={styles.score} data-topic={topic}>
    {label}
    <ScoreBar score={score} />
    <strong>{score}</strong>
  </div>
);
