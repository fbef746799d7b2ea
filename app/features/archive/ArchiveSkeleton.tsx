/*
 * Draws grey placeholders in the layout of the list: a header, one card above the letter if
 * `hasOwn` is set, then five below it.
 */
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import { times } from "#app/widgets/skeleton/times.ts";
import styles from "./ArchiveSkeleton.module.css";

/** Stands there while the first births are on their way. */
export const ArchiveSkeleton = ({ hasOwn }: { hasOwn: boolean }) => (
  <div className={styles.page}>
    <div className={styles.header}>
      <SkeletonLoader height={40} borderRadius={20} />
      <SkeletonLoader width={102} height={40} borderRadius={20} />
    </div>
    {hasOwn && <Card />}
    <div className={styles.letter}>
      <SkeletonLoader width={58} height={20} borderRadius={50} />
    </div>
    {times(5).map((place) => (
      <Card key={place} />
    ))}
  </div>
);

/**
 * Declared after its user, which works because `Card` is looked up only when `ArchiveSkeleton`
 * renders, once the module has run.
 */
const Card = () => (
  <div className={styles.card}>
    <SkeletonLoader width={136} height={24} borderRadius={50} />
    <SkeletonLoader width={309} height={16} borderRadius={50} />
  </div>
);
