import { AppImage } from "../AppImage.tsx";
import styles from "./ControlButton.module.css";

interface ControlButtonProps {
  name: string;
  onTap: () => unknown;
  /** It shows what is chosen, and leads to the others. */
  hasChoices?: boolean;
  children: string;
}

/** A small button in the row above a chart. */
export const ControlButton = ({ name, onTap, hasChoices = false, children }: ControlButtonProps) => (
  <button type="button" className={styles.button} data-key={name} onClick={onTap}>
    {children}
    {hasChoices && <AppImage src="assets/icons/right_icon.png" width={12} height={12} />}
  </button>
);
