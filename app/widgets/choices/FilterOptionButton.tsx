import styles from "./FilterOptionButton.module.css";

interface FilterOptionButtonProps {
  label: string;
  selected: boolean;
  onTap: () => void;
  fontSize?: number;
}

/** An option of the filter sheets that is either taken or not. */
export const FilterOptionButton = ({ label, selected, onTap, fontSize = 14 }: FilterOptionButtonProps) => (
  <button type="button" className={styles.option} style={{ fontSize }} aria-pressed={selected} onClick={onTap}>
    {label}
  </button>
);
