import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { PhotoFillPage } from "./PhotoFillPage.tsx";
import styles from "./PhotoFillScanPage.module.css";
import { PhotoFillScanPageState } from "./PhotoFillScanPageState.ts";

/** Shows the picture while the server reads it. */
export const PhotoFillScanPage = observer(function PhotoFillScanPage({ picture }: { picture: Blob }) {
  const { preview } = usePageState((page) => new PhotoFillScanPageState(page, picture));
  return (
    <PhotoFillPage>
      <section className={styles.module}>
        <div className={styles.viewfinder}>
          <img src={preview} alt="" />
          <span className={styles.corners} />
          <span className={styles.line} />
        </div>
        <p role="status">{t("正在为您进行识别，请稍候...")}</p>
      </section>
    </PhotoFillPage>
  );
});
