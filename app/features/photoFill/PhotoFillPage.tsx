import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import styles from "./PhotoFillPage.module.css";

interface PhotoFillPageProps {
  children: ReactNode;
  /** Stays at the lower edge. */
  bottom?: ReactNode;
}

/** The frame of the three pages that lead from a picture to births. */
export const PhotoFillPage = observer(function PhotoFillPage({ children, bottom }: PhotoFillPageProps) {
  return (
    <PageScaffold title={t("识图导入")} cardDecoration={{ background: "var(--pageBg)", borderRadius: "12px 12px 0 0" }}>
      <div className={styles.page}>
        <div className={styles.content}>{children}</div>
        {bottom && <footer className={styles.bottom}>{bottom}</footer>}
      </div>
    </PageScaffold>
  );
});
