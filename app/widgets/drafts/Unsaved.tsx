import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import type { Draft } from "#app/core/Draft.ts";
import { t } from "#app/core/i18n/t.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { PageDrafts } from "./PageDrafts.ts";
import styles from "./Unsaved.module.css";

/**
 * Stands with every draft on a page: says that it could not be saved, offers another try, and sees to it that nobody
 * leaves the page without being asked.
 */
export const Unsaved = observer(function Unsaved({ draft }: { draft: Draft }) {
  const page = usePage();
  useEffect(() => page.keep("drafts", () => new PageDrafts(page)).add(draft), [page, draft]);
  return (
    draft.hasFailed && (
      <p className={styles.unsaved} role="alert">
        {t("尚未保存")}
        <button type="button" data-key="retry" onClick={() => draft.retry()}>
          {t("重试")}
        </button>
      </p>
    )
  );
});
