import type { CSSProperties } from "react";
import styles from "./CustomSwitch.module.css";
import { type ChoiceHandler, useOptimisticChoice } from "./useOptimisticChoice.ts";

interface CustomSwitchProps {
  value: boolean;
  /** A change is taken back when this yields false or fails. Without it the switch cannot be used. */
  onChanged?: ChoiceHandler<boolean>;
  activeColor?: string;
  width?: number;
  /** What is switched, for those who cannot see the text beside it. */
  label?: string;
}

export function CustomSwitch({ value, onChanged, activeColor, width = 40, label }: CustomSwitchProps) {
  const [shown, choose] = useOptimisticChoice(value);
  return (
    <button
      type="button"
      role="switch"
      className={styles.switch}
      style={{ width, "--active": activeColor } as CSSProperties}
      aria-checked={shown}
      aria-label={label}
      disabled={!onChanged}
      onClick={() => choose(!shown, () => onChanged?.(!shown))}
    />
  );
}
