/*
 * Draws grey bars in the arrangement of the loaded tab: relations above, pillars in the middle,
 * relations below.
 */
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import styles from "./CirculationSkeleton.module.css";

/**
 * Widths in percent. Each is also the React key of its bar, so a number may occur only once within
 * a list.
 */
const above = [75, 55, 85, 45, 65, 90, 50];
const below = [60, 80, 50, 70, 55, 85, 45];

/** Holds the place of the flow while it loads. */
export const CirculationSkeleton = () => (
  <div className={styles.page}>
    <Bars widths={above} />
    <div className={styles.pillars}>
      <SkeletonLoader height={20} borderRadius={4} />
      <SkeletonLoader height={30} borderRadius={4} margin="12px 0 8px" />
      <SkeletonLoader height={30} borderRadius={4} />
    </div>
    <Bars widths={below} isMirrored />
  </div>
);

/**
 * Stands below its user, which works because CirculationSkeleton reads it when it renders, after
 * the whole module has run.
 */
const Bars = ({ widths, isMirrored = false }: { widths: readonly number[]; isMirrored?: boolean }) => (
  <div className={styles.bars} data-mirrored={isMirrored}>
    {widths.map((width) => (
      <SkeletonLoader key={width} width={`${width}%`} height={20} borderRadius={4} />
    ))}
  </div>
);
