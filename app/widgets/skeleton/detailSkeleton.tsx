import type { ReactNode } from "react";
import styles from "./detailSkeleton.module.css";
import { SkeletonColumn } from "./SkeletonColumn.tsx";
import { SkeletonLoader } from "./SkeletonLoader.tsx";
import { times } from "./times.ts";

interface SkeletonRowProps {
  count: number;
  height: number;
  barHeight?: number;
  padding?: number;
}

/** Blocks of equal width side by side. */
export const SkeletonRow = ({ count, height, barHeight = 13, padding = 16 }: SkeletonRowProps) => (
  <div className={styles.row} style={{ height, paddingInline: padding }}>
    {times(count).map((place) => (
      <SkeletonLoader key={place} width="100%" height={barHeight} borderRadius={4} />
    ))}
  </div>
);

export const SkeletonCard = ({ children }: { children: ReactNode }) => <div className={styles.card}>{children}</div>;

/** The place of a reading: a heading, a line of facts, three lines of text. */
export const SkeletonReading = () => (
  <SkeletonCard>
    <div className={styles.reading}>
      <SkeletonLoader width={110} height={20} borderRadius={4} margin="0 0 16px" />
      <SkeletonRow count={4} height={28} padding={0} />
      <div className={styles.lines}>
        <SkeletonColumn>
          <SkeletonLoader height={14} borderRadius={4} />
          <SkeletonLoader height={14} borderRadius={4} />
          <SkeletonLoader width={160} height={14} borderRadius={4} />
        </SkeletonColumn>
      </div>
    </div>
  </SkeletonCard>
);

/** The place of the stems and branches. */
export const SkeletonPillars = () => (
  <div className={styles.pillars}>
    <SkeletonRow count={5} height={30} barHeight={18} />
    <SkeletonRow count={5} height={30} barHeight={18} />
  </div>
);

/** The place of a chart's dates: two lines, three when there is room. */
export const SkeletonDateInfo = ({ height }: { height: number }) => (
  <div className={styles.dateInfo} style={{ height }}>
    <SkeletonRow count={2} height={17} padding={0} />
    <SkeletonLoader height={13} borderRadius={4} />
    {height > 54 && <SkeletonLoader height={13} borderRadius={4} />}
  </div>
);
