import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import { times } from "#app/widgets/skeleton/times.ts";
import styles from "./NoteSkeleton.module.css";

const Bar = ({ width, height }: { width: number | string; height: number }) => (
  <SkeletonLoader width={width} height={height} borderRadius={4} />
);

/** Holds the place of the notes while they load. */
export const NoteSkeleton = ({ hasJudgements }: { hasJudgements: boolean }) => (
  <div className={styles.page}>
    <div className={styles.pillars}>
      {times(2).map((line) => (
        <div key={line} className={styles.line}>
          <Bar width={34} height={24} />
          {times(4).map((place) => (
            <Bar key={place} width={40} height={24} />
          ))}
        </div>
      ))}
    </div>
    <div className={styles.form}>
      {hasJudgements && (
        <>
          <Field />
          <Bar width={40} height={18} />
          <div className={styles.line}>
            {times(5).map((place) => (
              <SkeletonLoader key={place} width={67} height={92} borderRadius={12} />
            ))}
          </div>
        </>
      )}
      {times(hasJudgements ? 7 : 6).map((place) => (
        <Field key={place} />
      ))}
    </div>
    <div className={styles.form}>
      <Field />
      {times(3).map((place) => (
        <div key={place} className={styles.event}>
          <Bar width="100%" height={14} />
          <Bar width="100%" height={14} />
        </div>
      ))}
    </div>
  </div>
);

const Field = () => (
  <div className={styles.field}>
    <Bar width={60} height={18} />
    <Bar width={100} height={18} />
  </div>
);
