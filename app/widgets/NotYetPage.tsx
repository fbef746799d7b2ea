import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import styles from "./NotYetPage.module.css";
import { PageScaffold } from "./PageScaffold.tsx";

/** Stands in for a page that is still to be built. */
export const NotYetPage = observer(function NotYetPage({ title }: { title: string }) {
  return (
    <PageScaffold title={title}>
      <NotYet />
    </PageScaffold>
  );
});

/** The same for a part of a page. */
export const NotYet = observer(function NotYet() {
  return <p className={styles.notYet}>{t("此页面尚未提供")}</p>;
});
