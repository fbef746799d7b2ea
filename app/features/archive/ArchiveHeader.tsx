import { observer } from "mobx-react-lite";
import { useId } from "react";
import { t } from "#app/core/i18n/t.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { SearchBox } from "#app/widgets/SearchBox.tsx";
import styles from "./ArchiveHeader.module.css";
import type { ArchivePageState } from "./ArchivePageState.ts";
import { showFilterSlidePanel } from "./filter/showFilterSlidePanel.tsx";

/** The ways to somebody: by name, by what they have, and whom the user saw last. */
export const ArchiveHeader = observer(function ArchiveHeader(props: { page: ArchivePageState; hasShadow: boolean }) {
  const { page, hasShadow } = props;
  const { history, search } = page;
  const historyId = useId();
  return (
    <header className={styles.header} data-shadow={hasShadow}>
      <div className={styles.search}>
        <SearchBox value={search.name} onChanged={(name) => search.setName(name)} hint={t("请输入")} />
        <button
          type="button"
          className={styles.filter}
          data-key="filter"
          aria-pressed={search.hasFilter}
          onClick={() => showFilterSlidePanel(page)}
        >
          {t("筛选")}
          <AppImage src="assets/icons/shaixuan_icon.png" width={16} height={16} />
        </button>
      </div>
      {history.length > 0 && (
        <div className={styles.history}>
          <span id={historyId}>{t("历史")}</span>
          <ul aria-labelledby={historyId}>
            {history.map((item) => (
              <li key={item.id}>
                <button type="button" onClick={() => page.openRecent(item)}>
                  {item.name || t("未命名")}
                </button>
              </li>
            ))}
          </ul>
        </div>
      )}
    </header>
  );
});
