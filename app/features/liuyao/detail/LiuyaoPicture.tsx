import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { ShareFooter, ShareHeader } from "#app/widgets/share/shareFrame.tsx";
import { LiuyaoDetailContent } from "./LiuyaoDetailContent.tsx";
import type { LiuyaoDetailPageState } from "./LiuyaoDetailPageState.ts";
import styles from "./LiuyaoPicture.module.css";

interface LiuyaoPictureProps {
  page: LiuyaoDetailPageState;
  qrText: string | undefined;
}

/** A cast as it is sent to others: what is chosen on its page, without the note. */
export const LiuyaoPicture = observer(function LiuyaoPicture({ page, qrText }: LiuyaoPictureProps) {
  return (
    <div className={styles.picture}>
      <ShareHeader />
      <div className={styles.cards}>
        <LiuyaoDetailContent page={page} />
      </div>
      <ShareFooter qrText={qrText} centerLine1={t("识别二维码下载APP")} centerLine2={t("传统历法排盘工具")} />
    </div>
  );
});
