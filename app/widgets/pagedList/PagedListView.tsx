import { observer } from "mobx-react-lite";
import { Fragment, type ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import type { PagedList } from "#app/core/PagedList.ts";
import { AppImage } from "../AppImage.tsx";
import { RetryWidget } from "../RetryWidget.tsx";
import { Spinner } from "../Spinner.tsx";
import styles from "./PagedListView.module.css";
import { useNextPage } from "./useNextPage.ts";

interface PagedListViewProps<Item extends { readonly id: string }> {
  list: PagedList<Item>;
  /** Shown in place of the first page while it is on its way. */
  placeholder: ReactNode;
  /** Shown when there is nothing. */
  emptyText: string;
  children: (item: Item) => ReactNode;
}

/** Shows a list and loads on as its end comes into sight. */
export const PagedListView = observer(function PagedListView<Item extends { readonly id: string }>({
  list,
  placeholder,
  emptyText,
  children,
}: PagedListViewProps<Item>) {
  if (!list.items.length) {
    if (list.isLoading) return placeholder;
    if (list.hasFailed) return <RetryWidget onRetry={() => list.loadFirst()} />;
    return (
      <div className={styles.empty}>
        <AppImage src="assets/icons/xiaoxi_kong_icon.png" width={68} height={68} />
        {emptyText}
      </div>
    );
  }
  return (
    <div className={styles.list}>
      {list.items.map((item, index) => (
        <Fragment key={item.id || index}>{children(item)}</Fragment>
      ))}
      <End list={list} />
    </div>
  );
});

/** How near the end of the list the next page is fetched. */
const NEAR = 100;

const End = observer(function End<Item extends { readonly id: string }>({ list }: { list: PagedList<Item> }) {
  const end = useNextPage(list, NEAR);
  return (
    <div ref={end} className={styles.end}>
      {list.hasFailed ? (
        <button type="button" data-key="retry" onClick={() => list.loadNext()}>
          {t("重新加载")}
        </button>
      ) : list.hasMore ? (
        list.isLoading && <Spinner size={20} />
      ) : (
        t("没有更多了")
      )}
    </div>
  );
});
