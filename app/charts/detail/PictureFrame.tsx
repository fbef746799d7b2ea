import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { ShareFooter, ShareHeader } from "#app/widgets/share/shareFrame.tsx";
import { InPicture } from "#app/widgets/Tappable.tsx";
import styles from "./PictureFrame.module.css";

interface PictureFrameProps {
  /** What the code says; its place stays empty without one. */
  qrText: string | undefined;
  /** Whether whoever reads the code finds the record there, or only the app. */
  leadsToRecord: boolean;
  children: ReactNode;
}

/** The cards of a chart as a picture: below each other, between the name of the app and the way into it. */
export const PictureFrame = observer(function PictureFrame({ qrText, leadsToRecord, children }: PictureFrameProps) {
  const promise = leadsToRecord ? {} : { centerLine1: t("识别二维码下载APP"), centerLine2: t("传统历法排盘工具") };
  return (
    <InPicture value={true}>
      <ShareHeader />
      <div className={styles.cards}>{children}</div>
      <ShareFooter qrText={qrText} {...promise} />
    </InPicture>
  );
});
