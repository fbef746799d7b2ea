import { AppImage } from "#app/widgets/AppImage.tsx";
import { Tappable } from "#app/widgets/Tappable.tsx";
import styles from "./FoldLabel.module.css";

interface FoldLabelProps {
  label: string;
  isOpen: boolean;
  onTap: () => void;
}

/** The name of a row that opens to more, and an arrow that says so. */
export const FoldLabel = ({ label, isOpen, onTap }: FoldLabelProps) => (
  <Tappable className={styles.label} onTap={onTap} aria-expanded={isOpen}>
    {label}
    <AppImage src={`assets/icons/${isOpen ? "jtup" : "jtdown"}_icon.png`} width={8} height={8} />
  </Tappable>
);
