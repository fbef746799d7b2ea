import styles from "./Failure.module.css";
import { Icon } from "./Icon.tsx";

interface FailureProps {
  message: string;
  /** What the user can do about it. */
  action: string;
  name: string;
  onTap: () => void;
}

/** Stands in place of what cannot be shown. */
export const Failure = ({ message, action, name, onTap }: FailureProps) => (
  <div className={styles.failure} role="alert">
    <span className={styles.icon}>
      <Icon name="error" size={48} />
    </span>
    {message}
    <button type="button" className={styles.button} data-key={name} onClick={onTap}>
      {action}
    </button>
  </div>
);
