/*
 * Draws the card for one day's energy from the overview handed in: tags, the analysis beside the
 * total score, a score for wealth, relationship and career, and a row each for the week and the
 * month. The card keeps no state. Its taps go up through onTap with the period that was asked for,
 * so the parent decides where they lead.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { ScoreBar, Tags } from "#app/features/energy/index.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { Icon } from "#app/widgets/Icon.tsx";
import type { DiscoveryOverviewModel } from "#contract/almanac.ts";
import styles from "./DiscoverTodayYouSection.module.css";

interface DiscoverTodayYouSectionProps {
  /**
   * The values are rendered even while isCurrent is false; only data-current and aria-busy on the
   * section change. Whatever keeps old figures out of sight has to hang on those attributes.
   */
  overview: DiscoveryOverviewModel;
  /** Figures of another day are not shown: the new ones are on their way. */
  isCurrent: boolean;
  /**
   * Both the header button and the summary send "today"; the two rows below send "week" and
   * "month".
   */
  onTap: (tab: "today" | "week" | "month") => unknown;
}

/** 今日能量: the day in words and figures. */
export const DiscoverTodayYouSection = observer(function DiscoverTodayYouSection({
  overview,
  isCurrent,
  onTap,
}: DiscoverTodayYouSectionProps) {
  // The analysis must be a string, since it is trimmed without a check; an empty one leaves the
  // summary with the score alone.
  const { tags, score, yunShiAnalyze } = overview;
  return (
    <section className={styles.card} data-current={isCurrent} aria-busy={!isCurrent}>
      <header className={styles.header}>
        <h2>{t("今日能量")}</h2>
        <button type="button" className={styles.more} onClick={() => onTap("today")}>
          <AppImage src="assets/icons/wode_huiyuan_icon.png" width={14} height={14} />
          {t("查看更多")}
        </button>
      </header>
      <div className={styles.day}>
        <Tags tags={tags} />
        <button type="button" className={styles.summary} onClick={() => onTap("today")}>
          <span className={styles.analysis}>{yunShiAnalyze.trim()}</span>
          <strong>{score}</strong>
        </button>
        <div className={styles.scores}>
          <Score topic="wealth" label={t("财富")} score={overview.cyScore} />
          <Score topic="relationship" label={t("情感")} score={overview.qgScore} />
          <Score topic="career" label={t("事业")} score={overview.syScore} />
        </div>
      </div>
      <div className={styles.periods}>
        <Period
          icon="faxianbenzhou"
          title={t("本周能量")}
          subtitle={t("把握本周运势趋势")}
          onTap={() => onTap("week")}
        />
        <Period
          icon="faxianbenyue"
          title={t("本月能量")}
          subtitle={t("洞察本月关键机遇")}
          onTap={() => onTap("month")}
        />
      </div>
    </section>
  );
});

/** A part of the whole day. */
const Score = ({ topic, label, score }: { topic: string; label: string; score: string }) => (
  <div className={styles.score} data-topic={topic}>
    {label}
    <strong>{score}</strong>
    <ScoreBar score={score} />
  </div>
);

interface PeriodProps {
  /**
   * The middle of the asset's path: "faxianbenzhou" loads assets/icons/faxianbenzhou_icon.png.
   */
  icon: string;
  title: string;
  subtitle: string;
  onTap: () => unknown;
}

const Period = ({ icon, title, subtitle, onTap }: PeriodProps) => (
  <button type="button" className={styles.period} onClick={onTap}>
    <AppImage src={`assets/icons/${icon}_icon.png`} width={32} height={32} />
    <span>
      <strong>
        {title}
        <Icon name="forward" size={12} />
      </strong>
      <small>{subtitle}</small>
    </span>
  </button>
);
