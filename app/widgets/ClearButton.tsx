import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import styles from "./ClearButton.module.css";
import { Icon } from "./Icon.tsx";

/** The cross at the end of a field that holds text. It leaves the focus, and with it the keyboard, to the field. */
export const ClearButton = observer(function ClearButton({ onClear }: { onClear: () => void }) {
  return (
    <button
      type="button"
      className={styles.clear}
      aria-label={t("清空")}
      onMouseDown={(event) => event.preventDefault()}
      onClick={onClear}
    >
      <span>
        <Icon name="close" size={10} />
      </span>
    </button>
  );
});
