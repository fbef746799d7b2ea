import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { FitText } from "#app/widgets/FitText.tsx";
import styles from "./GongchuangCertificateContent.module.css";
import type { GongchuangCertificateModel } from "./GongchuangCertificateModel.ts";

/** The certificate of appointment. It takes the width it is given; all on it grows and shrinks together. */
export const GongchuangCertificateContent = observer(function GongchuangCertificateContent({
  model: { astrologerName, certificateNo, coCreationDate },
}: {
  model: GongchuangCertificateModel;
}) {
  const date = coCreationDate && {
    year: String(coCreationDate.year),
    month: String(coCreationDate.month),
    day: String(coCreationDate.day),
  };
  return (
    <div className={styles.frame}>
      <article className={styles.certificate}>
        <AppImage src="assets/images/gongchuang_certificate.jpg" width="100%" height="100%" fit="cover" />
        <div className={styles.appointment}>
          <FitText>
            {t("兹聘请")} <strong>{astrologerName}</strong> {t("为")}
          </FitText>
          <FitText>{t("Tesmir · 传统文化数字化共创顾问")}</FitText>
        </div>
        <div className={styles.number}>
          <FitText>{t("证书编号：@number", { number: certificateNo })}</FitText>
        </div>
        {date && <time className={styles.date}>{t("@year年@month月@day日", date)}</time>}
      </article>
    </div>
  );
});
