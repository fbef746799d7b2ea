/*
 * Shows the texts about the chosen hour as a row of kinds with one text open below. The page state
 * holds the texts and the chosen kind; a tap only passes the kind to page.choose. Skeletons stand
 * in while there is no text yet.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import type { DiscoverDetailPageState } from "./DiscoverDetailPageState.ts";
import styles from "./Folklore.module.css";

/** What people made of the chosen hour, one thing at a time. */
export const Folklore = observer(function Folklore({ page }: { page: DiscoverDetailPageState }) {
  const { folklore, shownFolklore, isLoadingFolklore } = page;
  // Nothing is drawn once loading has ended without a text, as after a failed answer. During a
  // later load the old text is still there, so the skeletons do not come back over it.
  if (!shownFolklore && !isLoadingFolklore) return null;
  return (
    <div className={styles.folklore}>
      <h2>{t("时辰古俗")}</h2>
      {shownFolklore ? (
        <>
          <div className={styles.tabs}>
            {folklore.map((each) => (
              <button
                key={each.name}
                type="button"
                aria-pressed={each === shownFolklore}
                onClick={() => page.choose(each)}
              >
                {t(each.name)}
              </button>
            ))}
          </div>
          <h3>{shownFolklore.title}</h3>
          <p>{shownFolklore.content}</p>
        </>
      ) : (
        <>
          <SkeletonLoader height={32} borderRadius={4} margin="12px 0" />
          <SkeletonLoader height={72} borderRadius={4} />
        </>
      )}
    </div>
  );
});
