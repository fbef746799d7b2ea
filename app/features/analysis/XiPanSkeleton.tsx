import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import { times } from "#app/widgets/skeleton/times.ts";
import styles from "./XiPanSkeleton.module.css";

const Block = ({ width, height = 14 }: { width: number; height?: number }) => (
  <SkeletonLoader width={width} height={height} borderRadius={2} />
);

interface BarsProps {
  /** How many columns, and how many bars below each other in each. */
  columns?: number;
  lines?: number;
  width?: number;
  height?: number;
  isStriped?: boolean;
}

/** A label, and beside it the columns of a chart. */
const Bars = ({ columns = 6, lines = 1, width = 35, height = 14, isStriped = false }: BarsProps) => (
  <div className={styles.row} data-striped={isStriped} data-narrow={columns > 6}>
    <span className={styles.label}>
      <Block width={columns > 6 ? 24 : 28} />
    </span>
    {times(columns).map((column) => (
      <span key={column} className={styles.column}>
        {times(lines).map((line) => (
          <Block key={line} width={width} height={height} />
        ))}
      </span>
    ))}
  </div>
);

/** Holds the place of the analysis while it loads: pillars, facts, luck, and what flows by. */
export const XiPanSkeleton = () => (
  <div className={styles.page}>
    <div className={styles.card}>
      <Bars />
      <Bars isStriped />
      <Bars height={28} />
      <Bars height={28} />
      <Bars isStriped lines={3} width={30} height={12} />
    </div>
    <div className={styles.card}>
      <Bars />
      <Bars isStriped />
      <Bars />
      <Bars isStriped />
    </div>
    <div className={styles.card}>
      <Bars columns={10} width={28} />
      <Bars columns={10} lines={2} width={20} height={20} />
    </div>
    {["year", "month", "day"].map((strip) => (
      <div key={strip} className={styles.card}>
        <Bars columns={10} lines={3} width={28} height={18} />
      </div>
    ))}
  </div>
);
