/*
 * Draws a fixed icon over a message, with a hint and a button below it where their texts are
 * given.
 */
import { AppImage } from "#app/widgets/AppImage.tsx";
import styles from "./EmptyArchive.module.css";

interface EmptyArchiveProps {
  message: string;
  hint?: string;
  /**
   * Without a text, or with an empty one, no button appears and `onTap` is never called.
   */
  button?: string;
  onTap?: () => void;
}

/** Stands where there is nobody to show. */
export const EmptyArchive = ({ message, hint, button, onTap }: EmptyArchiveProps) => (
  <div className={styles.empty}>
    <AppImage src="assets/icons/tishi_icon.png" width={60} height={60} />
    <p className={styles.message}>{message}</p>
    {hint && <p className={styles.hint}>{hint}</p>}
    {button && (
      <button type="button" className={styles.button} onClick={onTap}>
        {button}
      </button>
    )}
  </div>
);
