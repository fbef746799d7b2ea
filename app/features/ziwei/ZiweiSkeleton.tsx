import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import { BOARD_ORDER } from "./board/boardGeometry.ts";
import styles from "./ZiweiSkeleton.module.css";

/** Holds the place of a chart while it loads. */
export const ZiweiSkeleton = () => (
  <div className={styles.page}>
    <div className={styles.board}>
      {BOARD_ORDER.filter((palace) => palace >= 0).map((palace) => (
        <div key={palace} className={styles.palace}>
          <SkeletonLoader width={54} height={44} borderRadius={4} />
          <div className={styles.footer}>
            <SkeletonLoader width={70} height={12} borderRadius={3} />
            <SkeletonLoader width={42} height={12} borderRadius={3} />
          </div>
        </div>
      ))}
      <div className={styles.centre}>
        <SkeletonLoader width={76} height={18} borderRadius={4} margin="0 0 18px" />
        <SkeletonLoader width={148} height={14} borderRadius={4} margin="0 0 12px" />
        <SkeletonLoader width={116} height={14} borderRadius={4} />
      </div>
    </div>
    {["大限", "流年", "流月", "流日", "流时"].map((row) => (
      <div key={row} className={styles.row}>
        <SkeletonLoader width={34} height={12} borderRadius={3} />
        <SkeletonLoader width="100%" height={12} borderRadius={3} />
      </div>
    ))}
    <div className={styles.schools}>
      {["三合", "飞星", "四化"].map((school) => (
        <SkeletonLoader key={school} width="100%" height={28} borderRadius={14} />
      ))}
    </div>
  </div>
);
