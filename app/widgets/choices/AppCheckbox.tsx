import type { CSSProperties, ReactNode } from "react";
import { Icon } from "../Icon.tsx";
import styles from "./AppCheckbox.module.css";

interface AppCheckboxProps {
  value: boolean;
  onChanged: (value: boolean) => void;
  /** The label: a text, or several views such as texts with tappable names between them. */
  children?: ReactNode;
  size?: number;
  borderWidth?: number;
  radius?: number;
  /** Space above the box, so that it stands beside the first line of the label. */
  topOffset?: number;
  spacing?: number;
  activeColor?: string;
  borderColor?: string;
}

/** A check box; a tap on its label counts like one on the box. */
export function AppCheckbox({
  value,
  onChanged,
  children,
  size = 16,
  borderWidth = 1.5,
  radius = 3,
  topOffset = 2,
  spacing = 6,
  activeColor = "var(--buttonBg)",
  borderColor = "var(--textSecondary)",
}: AppCheckboxProps) {
  const color = value ? activeColor : borderColor;
  const box: CSSProperties = {
    width: size,
    height: size,
    marginTop: topOffset,
    border: `${borderWidth}px solid ${color}`,
    borderRadius: radius,
    background: value ? color : "transparent",
  };
  return (
    <label className={styles.checkbox} style={{ gap: spacing }}>
      <input type="checkbox" className={styles.input} checked={value} onChange={() => onChanged(!value)} />
      <span className={styles.box} style={box}>
        {value && <Icon name="check" size={size * 0.75} />}
      </span>
      {children && <span className={styles.label}>{children}</span>}
    </label>
  );
}
