import styles from "./StatBox.module.css";

/** Single facts side by side, each above its name. */
export const StatBox = ({ stats }: { stats: readonly (readonly [name: string, value: string])[] }) => (
  <dl className={styles.box}>
    {stats.map(([name, value]) => (
      <div key={name} className={styles.stat}>
        <dt>{name}</dt>
        <dd>{value}</dd>
      </div>
    ))}
  </dl>
);
