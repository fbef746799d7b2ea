import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { AppCheckbox } from "#app/widgets/choices/AppCheckbox.tsx";
import { Unseen } from "#app/widgets/Unseen.tsx";
import styles from "./LocationRow.module.css";

/** A place that counts when the user wants it to. */
interface OptionalPlace {
  readonly useLocation: boolean;
  readonly text: string;
  toggle(): unknown;
  choose(): unknown;
  /** Missing where it does not matter where the device is. */
  locate?(): unknown;
}

/** Whether a place counts, and which one. */
export const LocationRow = observer(function LocationRow({
  location,
  label,
}: {
  location: OptionalPlace;
  /** What the place is for; it stands there while none counts. */
  label: string;
}) {
  const { useLocation, text } = location;
  if (!useLocation)
    return (
      <div className={styles.row}>
        <AppCheckbox value={false} onChanged={() => location.toggle()} topOffset={0}>
          <span className={styles.text}>{label}</span>
        </AppCheckbox>
      </div>
    );
  return (
    <div className={styles.row}>
      <AppCheckbox value onChanged={() => location.toggle()} topOffset={0} spacing={0}>
        <Unseen>{label}</Unseen>
      </AppCheckbox>
      <button type="button" className={styles.place} data-key="place" onClick={() => location.choose()}>
        <span className={styles.text}>{text}</span>
        <AppImage src="assets/icons/xialahui_icon.png" width={16} height={16} />
      </button>
      {location.locate && (
        <button type="button" className={styles.locate} data-key="locate" onClick={() => location.locate?.()}>
          <AppImage src="assets/icons/paipandingwei_icon.png" width={16} height={16} />
          {t("重新定位")}
        </button>
      )}
    </div>
  );
});
