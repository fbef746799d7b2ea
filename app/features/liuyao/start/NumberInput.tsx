import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { ClearButton } from "#app/widgets/ClearButton.tsx";
import type { LiuyaoIndexPageState } from "./LiuyaoIndexPageState.ts";
import styles from "./NumberInput.module.css";

/** Any number of up to six digits. */
export const NumberInput = observer(function NumberInput({ page }: { page: LiuyaoIndexPageState }) {
  return (
    <div className={styles.number}>
      <input
        value={page.digits}
        inputMode="numeric"
        enterKeyHint="done"
        autoComplete="off"
        placeholder={t("请输入6位内任一数字")}
        aria-label={t("请输入6位内任一数字")}
        data-key="liuyaoNumberInput"
        onChange={(event) => page.typeDigits(event.target.value)}
      />
      {page.digits && (
        <ClearButton
          onClear={() => {
            page.digits = "";
          }}
        />
      )}
    </div>
  );
});
