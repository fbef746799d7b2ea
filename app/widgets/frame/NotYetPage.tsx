import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import styles from "./NotYetPage.module.css";
import { PageScaffold } from "./PageScaffold.tsx";

/** Stands in for a page that is still to be built. */
export const NotYetPage = observer(function NotYetPage({
  title,
  showBack = true,
}: {
  title: string;
  showBack?: boolean;
}) {
  return (
    <PageScaffold title={title} showBack={showBack}>
      <NotYet />
    </PageScaffold>
  );
});

/** The same for a part of a page. */
export const NotYet = observer(function NotYet() {
  return <p className={styles.notYet}>{t("此页面尚未提供")}</p>;
});
