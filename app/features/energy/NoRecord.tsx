import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import styles from "./NoRecord.module.css";

/** What members see who have no birth whose energy could be told. */
export const NoRecord = observer(function NoRecord({ onAdd }: { onAdd: () => unknown }) {
  return (
    <div className={styles.card}>
      <AppImage src="assets/icons/tishi_icon.png" width={60} height={60} />
      <h2>{t("无档案信息")}</h2>
      <p>{t("请新增档案信息后查看")}</p>
      <button type="button" className={styles.add} onClick={onAdd}>
        {t("新增")}
      </button>
    </div>
  );
});
