import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import page from "./ZhengyuPage.module.css";
import styles from "./ZhengyuSkeleton.module.css";

/** Holds the place of the wheel and the cards while they load. */
export const ZhengyuSkeleton = () => (
  <div className={page.room}>
    <div className={page.page}>
      <div className={page.sky}>
        <div className={page.wheel}>
          <div className={styles.wheel}>
            <SkeletonLoader width="92%" height="92%" borderRadius={9999} />
          </div>
        </div>
        <div className={styles.bar}>
          <SkeletonLoader width={160} height={28} borderRadius={14} />
        </div>
      </div>
      <div className={page.cards}>
        <div className={styles.card}>
          <SkeletonLoader width={120} height={18} borderRadius={4} margin="0 0 12px" />
          <SkeletonLoader height={14} borderRadius={4} margin="0 0 8px" />
          <SkeletonLoader width={220} height={14} borderRadius={4} />
        </div>
        <div className={styles.card}>
          <SkeletonLoader height={28} borderRadius={14} margin="0 0 16px" />
          <SkeletonLoader height={14} borderRadius={4} margin="0 0 12px" />
          <SkeletonLoader height={14} borderRadius={4} />
        </div>
      </div>
    </div>
  </div>
);
