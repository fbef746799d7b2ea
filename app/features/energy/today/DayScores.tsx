import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { t } from "#app/core/i18n/t.ts";
import { InPicture } from "#app/widgets/Tappable.tsx";
import type { TodayEnergyModel } from "#contract/energy.ts";
import { ScoreBar } from "../ScoreBar.tsx";
import { Tags } from "../Tags.tsx";
import styles from "./DayScores.module.css";

/** The day in words and figures, and what is special about it. */
export const DayScores = observer(function DayScores({ energy }: { energy: TodayEnergyModel }) {
  const isInPicture = useContext(InPicture);
  return (
    <>
      {/* The rule of the scores is read at a tap. */}
      <Tags tags={energy.tags.filter(({ tag }) => !isInPicture || tag !== t("计分方法"))} />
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
