import { observer } from "mobx-react-lite";
import { useContext } from "react";
import { showLearnTipDialog } from "#app/charts/learnTips/showLearnTipDialog.tsx";
import { t } from "#app/core/i18n/t.ts";
import { Help } from "#app/widgets/Help.tsx";
import { InPicture } from "#app/widgets/Tappable.tsx";
import styles from "./WuyunliuqiYearTitle.module.css";

/** Names the year of the movements, and explains why it may be another one than that of the four pillars. */
export const WuyunliuqiYearTitle = observer(function WuyunliuqiYearTitle({ text }: { text: string }) {
  const isInPicture = useContext(InPicture);
  const explain = () => showLearnTipDialog(t("运气年份说明"), t("运气年份说明正文"));
  return (
    <div className={styles.title}>
      <h3>{text}</h3>
      {!isInPicture && <Help label={t("运气年份")} onTap={explain} />}
    </div>
  );
});
