import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { RoundMark } from "#app/widgets/choices/RoundMark.tsx";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import styles from "./showChuanGongMethodSheet.module.css";
import { taiSuiMethods } from "./taiSuiMethods.ts";

type Method = SettingConfig["qiTaiSuiType"];

/** Asks from where the year spirits are counted; yields nothing when it is dismissed. */
export const showChuanGongMethodSheet = (current: Method) =>
  locator.get(Navigator).show<Method>(<MethodSheet current={current} />, { kind: "sheet" });

const MethodSheet = observer(function MethodSheet({ current }: { current: Method }) {
  const page = usePage();
  return (
    <SheetFrame title={t("太岁起法")}>
      <div className={styles.methods}>
        {taiSuiMethods.map(([method, name]) => (
          <button
            key={method}
            type="button"
            className={styles.method}
            data-key={method}
            aria-pressed={method === current}
            onClick={() => page.close(method)}
          >
            {t(name)}
            <RoundMark isOn={method === current} />
          </button>
        ))}
      </div>
    </SheetFrame>
  );
});
