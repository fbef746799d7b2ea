import {
  SkeletonCard,
  SkeletonDateInfo,
  SkeletonPillars,
  SkeletonReading,
  SkeletonRow,
} from "#app/widgets/skeleton/detailSkeleton.tsx";
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import styles from "./TaiyiSkeleton.module.css";

/** The place of a chart that is still loading. */
export const TaiyiSkeleton = () => (
  <>
    <SkeletonCard>
      <SkeletonDateInfo height={75} />
      <SkeletonPillars />
      <SkeletonRow count={5} height={34} />
      <SkeletonRow count={2} height={27} />
      <SkeletonRow count={3} height={27} />
      <SkeletonRow count={3} height={28} />
      <div className={styles.board}>
        <SkeletonLoader height="100%" borderRadius={999} />
      </div>
    </SkeletonCard>
    <SkeletonReading />
    <SkeletonCard>
      <SkeletonRow count={2} height={90} />
    </SkeletonCard>
  </>
);
