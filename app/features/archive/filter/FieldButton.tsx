import { AppImage } from "#app/widgets/AppImage.tsx";
import styles from "./FieldButton.module.css";

interface FieldButtonProps {
  name: string;
  /** Empty while nothing is chosen; then the hint stands there. */
  value: string;
  hint?: string;
  onTap: () => void;
}

/** A wide field that opens a list to choose from. */
export const FieldButton = ({ name, value, hint, onTap }: FieldButtonProps) => (
  <button type="button" className={styles.field} data-key={name} data-filled={value !== ""} onClick={onTap}>
    <span>{value || hint}</span>
    <AppImage src={value ? "assets/icons/xiala_icon.png" : "assets/icons/xialahui_icon.png"} width={16} height={16} />
  </button>
);
