import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { ArchiveFormWidget } from "#app/records/form/ArchiveFormWidget.tsx";
import { BirthPageState } from "#app/records/form/BirthPageState.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { PageScaffoldSecond } from "#app/widgets/frame/PageScaffoldSecond.tsx";
import { Loaded } from "#app/widgets/Loaded.tsx";
import styles from "./AddArchivePage.module.css";

interface AddArchivePageProps {
  /** Empty for a new birth. */
  archiveId: string;
  title: string;
}

/** 小岚师兄 asks for a birth before there is anything to talk about. */
export const AddArchivePage = observer(function AddArchivePage({ archiveId, title }: AddArchivePageProps) {
  const page = usePageState((open) => new BirthPageState(open, archiveId));
  return (
    <PageScaffoldSecond title={title ? t(title) : t("新增")} showBack>
      <Loaded state={page.state} onRetry={page.load}>
        <div className={styles.page}>
          <section className={styles.intro}>
            <span className={styles.avatar}>
              <AppImage src="assets/icons/xiaolan_icon.png" width={56} height={56} />
            </span>
            <p>{t("告诉小岚师兄您的生辰信息\n以便能更全面地进行分析")}</p>
          </section>
          <section className={styles.form}>
            <ArchiveFormWidget controller={page.form} submitText={t("保存")} onSubmit={page.save} />
          </section>
        </div>
      </Loaded>
    </PageScaffoldSecond>
  );
});
