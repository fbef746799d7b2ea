import { observer } from "mobx-react-lite";
import { AppImage } from "../AppImage.tsx";
import styles from "./ShareAction.module.css";

interface ShareActionProps {
  icon: "weixin" | "pengyouquan" | "baocun";
  label: string;
  disabled?: boolean;
  onTap: () => void;
}

/** A way on which something goes out. */
export const ShareAction = observer(({ icon, label, disabled, onTap }: ShareActionProps) => (
  <button type="button" className={styles.action} data-key={icon} disabled={disabled} onClick={onTap}>
    <AppImage src={`assets/icons/fenxiang_${icon}_icon.png`} width={52} height={52} />
    {label}
  </button>
));
