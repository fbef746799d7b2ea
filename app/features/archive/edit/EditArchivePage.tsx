import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { ArchiveFormWidget } from "#app/records/form/ArchiveFormWidget.tsx";
import { BirthPageState } from "#app/records/form/BirthPageState.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { Loaded } from "#app/widgets/Loaded.tsx";
import styles from "./EditArchivePage.module.css";

interface EditArchivePageProps {
  /** Empty for a new birth. */
  id: string;
  /** Who opened the page. */
  source: string;
}

/** Who opens the page to go on with the birth itself, and not only to know that it was saved. */
const WANT_ID = ["hePan", "multiPan", "discover"];

/** The form of a birth on a page of its own. */
export const EditArchivePage = observer(function EditArchivePage({ id, source }: EditArchivePageProps) {
  const resultOf = (saved: string) => (WANT_ID.includes(source) ? saved : true);
  const page = usePageState((page) => new BirthPageState(page, id, resultOf));
  return (
    <PageScaffold title={id ? t("编辑档案") : t("新增档案")}>
      <Loaded state={page.state} onRetry={page.load}>
        <div className={styles.form}>
          <ArchiveFormWidget controller={page.form} submitText={t("保存")} onSubmit={page.save} />
        </div>
      </Loaded>
    </PageScaffold>
  );
});
