import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { t } from "#app/core/i18n/t.ts";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import { ClassicExplainCard } from "./ClassicExplainCard.tsx";
import styles from "./ClassicSections.module.css";
import type { ReadingState } from "./ReadingState.ts";
import { TextCard } from "./TextCard.tsx";

/** What the old books say of the stars in the palace. */
export const ClassicSections = observer(function ClassicSections({ reading }: { reading: ReadingState }) {
  const { classics } = reading;
  useEffect(() => classics.follow(), [classics]);
  if (classics.hasFailed) return <RetryWidget onRetry={classics.load} />;
  const told = classics.told ?? [];
  return (
    <div className={styles.sections} aria-busy={classics.isLoading}>
      {/* The old texts hold the place of the new ones, so that the page does not jump. */}
      <div className={styles.texts}>
        {told.map(({ asked, answer }) => (
          <ClassicExplainCard key={asked.key} asked={asked} text={answer} isAlone={told.length === 1} />
        ))}
        {told.length === 0 && <TextCard title={t("古籍参考")}>{t("暂无解释")}</TextCard>}
      </div>
      {classics.isLoading && (
        <div className={styles.skeleton}>
          <SkeletonCard />
          <SkeletonCard />
        </div>
      )}
    </div>
  );
});

const SkeletonCard = () => (
  <div className={styles.card}>
    <div className={styles.header}>
      <SkeletonLoader width="58%" height={24} borderRadius={4} />
      <SkeletonLoader width={40} height={16} borderRadius={8} margin="0 0 0 4px" />
      <SkeletonLoader width={40} height={16} borderRadius={8} />
    </div>
    <SkeletonLoader height={18} borderRadius={4} />
    <SkeletonLoader height={18} borderRadius={4} />
    <SkeletonLoader width="72%" height={18} borderRadius={4} />
  </div>
);
