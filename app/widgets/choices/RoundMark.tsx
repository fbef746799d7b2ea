import { Icon } from "../Icon.tsx";
import styles from "./RoundMark.module.css";

/** Stands beside each option of a list, ticked beside the chosen one. */
export const RoundMark = ({ isOn }: { isOn: boolean }) => (
  <span className={styles.mark} data-on={isOn}>
    {isOn && <Icon name="check" size={14} />}
  </span>
);
