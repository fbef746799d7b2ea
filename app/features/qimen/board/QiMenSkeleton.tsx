import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import { times } from "#app/widgets/skeleton/times.ts";
import styles from "./QiMenSkeleton.module.css";

/** Holds the place of a chart while it loads. */
export const QiMenSkeleton = () => (
  <div className={styles.page}>
    <div className={styles.card}>
      <Bars widths={[168, 168]} />
      <Bars widths={[196]} />
      <Bars widths={[220]} />
      <div className={styles.pillars}>
        <Bars widths={[32, 18, 18, 18, 18]} />
        <Bars widths={[32, 18, 18, 18, 18]} />
      </div>
      <Bars widths={[100, 100, 100]} />
      <Bars widths={[108, 108, 95]} height={20} />
      <div className={styles.board}>
        {times(9).map((place) => (
          <div key={place} className={styles.palace}>
            <SkeletonLoader width={28} height={16} borderRadius={2} />
            <SkeletonLoader width={28} height={16} borderRadius={2} />
            <SkeletonLoader width={24} height={28} borderRadius={4} />
            <SkeletonLoader width={28} height={14} borderRadius={2} />
          </div>
        ))}
      </div>
    </div>
    <div className={styles.card}>
      <Bars widths={[40, 72]} height={20} />
    </div>
  </div>
);

const Bars = ({ widths, height = 14 }: { widths: readonly number[]; height?: number }) => (
  <div className={styles.bars}>
    {widths.map((width, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: blocks are all alike
      <SkeletonLoader key={place} width={width} height={height} borderRadius={2} />
    ))}
  </div>
);
