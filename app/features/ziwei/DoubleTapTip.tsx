import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import styles from "./DoubleTapTip.module.css";

export const TIP_HEIGHT = 20;

/** Says what a double tap does, until the person wants to hear it no more. */
export const DoubleTapTip = observer(function DoubleTapTip({ onHide }: { onHide: () => void }) {
  return (
    <p className={styles.tip} style={{ height: TIP_HEIGHT }}>
      <span>{t("双击宫位，可放大查看各宫位内容及星曜详解")}</span>
      <button type="button" onClick={onHide}>
        {t("不再提示")}
      </button>
    </p>
  );
});
