/*
 * Opens the filter panel with its three tabs and a reset button. The filters themselves live in
 * the search of the page, and the panel state adds what they need besides, so each tap takes
 * effect on the search without a confirm step. The current tab is kept by the page, and both the
 * radio and the pager read and set it there.
 */
import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { CodeRadio } from "#app/widgets/choices/CodeRadio.tsx";
import { TabPager } from "#app/widgets/frame/TabPager.tsx";
import type { ArchivePageState } from "../ArchivePageState.ts";
import { BaziFilters } from "./BaziFilters.tsx";
import { FilterPanelState } from "./FilterPanelState.ts";
import { GuiRenFilters } from "./GuiRenFilters.tsx";
import { NoteFilters } from "./NoteFilters.tsx";
import styles from "./showFilterSlidePanel.module.css";

/** Asks whom the list shall show. It follows every tap, so that there is nothing to confirm. */
export const showFilterSlidePanel = (page: ArchivePageState) =>
  locator.get(Navigator).show<void>(<FilterSlidePanel page={page} />, { kind: "panel" });

/**
 * The order of the pager's children must match the numbers of the radio, as `filterTab` is used as
 * the index: 1 selects the note filters.
 */
const FilterSlidePanel = observer(function FilterSlidePanel({ page }: { page: ArchivePageState }) {
  // Built on the search of the page, so a panel opened again starts from the filters already set.
  const panel = usePageState(() => new FilterPanelState(page.search));
  // The reset count is the key of the first two filter groups: when it goes from 0 to 1, React
  // mounts them anew and sections that were unfolded start folded. Chosen values are not held
  // there, so remounting loses none. The helper group has no such key and simply follows the panel
  // state. The reset button stands outside the pager and clears the filters of all tabs, not just
  // the one in view.
  return (
    <section className={styles.panel}>
      <h2 hidden>{t("筛选")}</h2>
      <div className={styles.tabs}>
        <CodeRadio
          value={page.filterTab}
          options={[
            [0, text("八字筛选")],
            [1, text("笔记筛选")],
            [2, text("贵人筛选")],
          ]}
          onChanged={(tab) => page.setFilterTab(tab)}
          height={40}
          fontSize={16}
          backgroundColor="var(--filterTabBg)"
          selectedBackgroundColor="var(--filterTabSelectedBg)"
          selectedTextColor="var(--filterTabSelectedText)"
          unselectedTextColor="var(--filterTabUnselectedText)"
        />
      </div>
      <TabPager index={page.filterTab} onChanged={(tab) => page.setFilterTab(tab)}>
        {[
          <div key="bazi" className={styles.filters}>
            <BaziFilters key={panel.resets} search={page.search} />
          </div>,
          <div key="notes" className={styles.filters}>
            <NoteFilters key={panel.resets} search={page.search} panel={panel} />
          </div>,
          <div key="helpers" className={styles.filters}>
            <GuiRenFilters panel={panel} />
          </div>,
        ]}
      </TabPager>
      <footer className={styles.footer}>
        <button type="button" data-key="reset" onClick={() => panel.reset()}>
          {t("重置")}
        </button>
      </footer>
    </section>
  );
});
