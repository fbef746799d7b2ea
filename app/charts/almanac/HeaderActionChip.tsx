import styles from "./HeaderActionChip.module.css";

interface HeaderActionChipProps {
  label: string;
  /** What the chip does, when one character does not tell it. */
  name?: string;
  onTap: () => unknown;
}

export const HeaderActionChip = ({ label, name, onTap }: HeaderActionChipProps) => (
  <button type="button" className={styles.chip} aria-label={name} onClick={onTap}>
    {label}
  </button>
);
