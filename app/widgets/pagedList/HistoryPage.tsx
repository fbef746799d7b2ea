import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { PagedList } from "#app/core/PagedList.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import type { HttpResult } from "#contract/HttpResult.ts";
import { AppImage } from "../AppImage.tsx";
import { confirmDeletion } from "../dialogs/confirmDeletion.tsx";
import { PageScaffold } from "../frame/PageScaffold.tsx";
import { SkeletonLoader } from "../skeleton/SkeletonLoader.tsx";
import { times } from "../skeleton/times.ts";
import styles from "./HistoryPage.module.css";
import { inParts } from "./inParts.ts";
import { PagedListView } from "./PagedListView.tsx";

const PAGE = 15;

interface HistoryPageProps<Item extends { readonly id: string }> {
  title: string;
  ask: (pageNum: number, pageSize: number) => Promise<HttpResult<readonly Item[]>>;
  delete: (id: string) => Promise<HttpResult>;
  /** What an item is called where its deletion is confirmed. */
  nameOf?: (item: Item) => string;
  /** What tells it there from the others. */
  whichOf: (item: Item) => string;
  /** A tall row is deleted beside its first line. */
  isTall?: boolean;
  /** Stands in place of the bin. */
  deleteText?: string | undefined;
  /** What opens an item. Whoever changes it there refreshes the list. */
  children: (item: Item, refresh: () => Promise<void>) => ReactNode;
}

/** What a member has asked or compared, the last first. */
export const HistoryPage = observer(function HistoryPage<Item extends { readonly id: string }>(
  props: HistoryPageProps<Item>,
) {
  const { title, nameOf, whichOf, isTall, deleteText } = props;
  const list = usePageState((page) => new PagedList(inParts(props.ask), PAGE, page));
  const remove = async (item: Item) => {
    if (await confirmDeletion(nameOf?.(item), whichOf(item))) await list.remove(item, () => props.delete(item.id));
  };
  return (
    <PageScaffold title={title}>
      <PagedListView list={list} emptyText={t("暂无记录")} placeholder={<Placeholder />}>
        {(item) => (
          <article className={styles.item}>
            {props.children(item, () => list.refresh())}
            <button
              type="button"
              className={styles.delete}
              data-tall={isTall}
              aria-label={t("删除")}
              onClick={() => remove(item)}
            >
              {deleteText ?? <AppImage src="assets/images/hepan/hepanjilu_shanchu_icon.png" width={16} height={16} />}
            </button>
          </article>
        )}
      </PagedListView>
    </PageScaffold>
  );
}) as <Item extends { readonly id: string }>(props: HistoryPageProps<Item>) => ReactNode;

const Placeholder = () => (
  <div className={styles.placeholder}>
    {times(8).map((place) => (
      <SkeletonLoader key={place} height={48} borderRadius={4} />
    ))}
  </div>
);
