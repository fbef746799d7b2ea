import type { ReactNode } from "react";
import { SkeletonCard } from "#app/widgets/skeleton/detailSkeleton.tsx";
import { SkeletonColumn } from "#app/widgets/skeleton/SkeletonColumn.tsx";
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import { times } from "#app/widgets/skeleton/times.ts";
import styles from "./InfoSkeleton.module.css";

const Bar = ({ width, height = 14 }: { width?: number | string; height?: number }) => (
  <SkeletonLoader width={width ?? "100%"} height={height} borderRadius={4} />
);
const Disc = ({ size }: { size: number }) => <SkeletonLoader width={size} height={size} borderRadius={size / 2} />;

/** Holds the place of the information tab while it loads. */
export const InfoSkeleton = () => (
  <div className={styles.page}>
    <header className={styles.header}>
      <SkeletonColumn>
        <Bar width={200} height={24} />
        <Bar width={300} />
      </SkeletonColumn>
    </header>
    <SkeletonCard>
      <div className={styles.row} data-spread>
        {times(3).map((place) => (
          <Bar key={place} width={64} />
        ))}
      </div>
      {times(5).map((place) => (
        <div key={place} className={styles.row} data-striped={place % 2 === 0}>
          <Bar width={72} />
          <Bar width={160} />
        </div>
      ))}
      {times(5).map((place) => (
        <div key={place} className={styles.row} data-pairs data-striped={place % 2 === 0}>
          <Bar width={64} />
          <Bar width={56} />
          <Bar width={64} />
          <Bar width={56} />
        </div>
      ))}
    </SkeletonCard>
    <Part>
      <Heading width={64} more={50} />
      {times(5).map((place) => (
        <div key={place} className={styles.line}>
          <Disc size={20} />
          <Bar height={6} />
          <Bar width={50} />
        </div>
      ))}
    </Part>
    <Part>
      <Bar width={64} height={18} />
      <div className={styles.pie}>
        <Disc size={121} />
      </div>
      <div className={styles.line} data-spread>
        {times(5).map((place) => (
          <div key={place} className={styles.share}>
            <Disc size={20} />
            <Bar width={40} />
          </div>
        ))}
      </div>
    </Part>
    <Part>
      <Bar width={64} height={18} />
      <div className={styles.line}>
        <Bar width={28} />
        <SkeletonLoader width="100%" height={16} borderRadius={8} />
        <Bar width={28} />
      </div>
    </Part>
    <Part>
      <Heading width={36} more={36} />
      <Heading width={36} more={36} />
      <div className={styles.line}>
        {times(5).map((place) => (
          <SkeletonLoader key={place} width="100%" height={92} borderRadius={12} />
        ))}
      </div>
      <Text last={200} />
    </Part>
    <Part>
      <Heading width={36} more={50} />
      <Text last={160} />
    </Part>
    <Part>
      <Heading width={64} more={50} />
      <Text last={180} />
    </Part>
  </div>
);

const Part = ({ children }: { children: ReactNode }) => (
  <SkeletonCard>
    <div className={styles.body}>{children}</div>
  </SkeletonCard>
);

/** A title, and at the right what stands beside it. */
const Heading = ({ width, more }: { width: number; more: number }) => (
  <div className={styles.heading}>
    <Bar width={width} height={18} />
    <Bar width={more} />
  </div>
);

const Text = ({ last }: { last: number }) => (
  <SkeletonColumn>
    <Bar />
    <Bar />
    <Bar width={last} />
  </SkeletonColumn>
);
