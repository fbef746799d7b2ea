import { observer } from "mobx-react-lite";
import { useRef, useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import type { MainTab } from "#app/core/MainTab.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { PullToRefresh } from "#app/widgets/PullToRefresh.tsx";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { ArchiveBottomActionBar } from "./ArchiveBottomActionBar.tsx";
import { ArchiveHeader } from "./ArchiveHeader.tsx";
import styles from "./ArchivePage.module.css";
import { ArchivePageState } from "./ArchivePageState.ts";
import type { Library } from "./ArchiveSearch.ts";
import { ArchiveSkeleton } from "./ArchiveSkeleton.tsx";
import { EmptyArchive } from "./EmptyArchive.tsx";
import { ArchiveListView } from "./list/ArchiveListView.tsx";

interface ArchivePageProps {
  /** Given where the archive is a tab of the main page. */
  tab?: MainTab;
  query?: string;
  /** Whether a birth is chosen here for another page, whose choice so far is `archiveId`. */
  isChoosing?: boolean;
  archiveId?: string;
}

/** Everybody whom the member keeps, and famous people beside them. */
export const ArchivePage = observer(function ArchivePage({ tab, ...options }: ArchivePageProps) {
  const page = usePageState((page) => new ArchivePageState(page, tab, options));
  const { search } = page;
  const libraries = [
    { id: "1", value: t("个人库") },
    { id: "2", value: t("名人库") },
    ...(search.hasXgz ? [{ id: "3", value: t("需关注") }] : []),
  ];
  return (
    <PageScaffold
      {...(page.isChoosing
        ? { title: t("选择档案") }
        : {
            navOptions: libraries,
            selectedNavId: search.library,
            onNavChanged: ({ id }) => search.selectLibrary(id as Library),
          })}
      showBack={!tab}
      rightIcon="newPerson"
      rightLabel={t("新增档案")}
      onRightTap={() => page.add()}
      cardDecoration={{ background: "var(--pageBg)", overflow: "hidden" }}
    >
      <Content page={page} />
    </PageScaffold>
  );
});

const Content = observer(function ArchiveContent({ page }: { page: ArchivePageState }) {
  const [isScrolled, setScrolled] = useState(false);
  const openBefore = useRef<string>(undefined);
  const { search } = page;
  const { list } = search;
  if (!list)
    return (
      <EmptyArchive
        message={t("暂未登录")}
        hint={t("请登录后查看档案信息")}
        button={t("登录")}
        onTap={() => void locator.get(Navigator).push("/login")}
      />
    );
  if (search.isOpening) return <ArchiveSkeleton hasOwn={search.library !== "2"} />;
  return (
    // A tap beside an open row closes it, and does nothing else.
    <div
      className={styles.content}
      onPointerDownCapture={() => {
        openBefore.current = page.openRow;
      }}
      onClickCapture={(event) => {
        // The end of the drag that opened a row is no tap.
        if (!page.openRow || page.openRow !== openBefore.current) return;
        page.setOpenRow(undefined);
        if (!(event.target as Element).closest("[data-actions]")) event.stopPropagation();
      }}
    >
      <ArchiveHeader page={page} hasShadow={isScrolled && list.items.length > 0} />
      {search.isOutdated && list.items.length > 0 && (
        <p className={styles.outdated} role="alert">
          {t("加载失败，显示的仍是原来的档案")}
          <button type="button" data-key="retry" onClick={() => search.refresh()}>
            {t("重试")}
          </button>
        </p>
      )}
      <div className={styles.births}>
        {list.items.length > 0 ? (
          <ArchiveListView page={page} list={list} onScrolled={setScrolled} />
        ) : (
          <Nobody page={page} hasFailed={list.hasFailed} />
        )}
      </div>
      {!page.isChoosing && <ArchiveBottomActionBar />}
    </div>
  );
});

const Nobody = observer(function Nobody({ page, hasFailed }: { page: ArchivePageState; hasFailed: boolean }) {
  const scroller = useRef<HTMLDivElement>(null);
  return (
    <PullToRefresh scroller={scroller} onRefresh={() => page.search.refresh()}>
      <div ref={scroller} className={styles.nobody}>
        {hasFailed ? <RetryWidget onRetry={() => page.search.retry()} /> : <Reason page={page} />}
      </div>
    </PullToRefresh>
  );
});

/** Why the list is empty, and what would change that. */
const Reason = observer(function Reason({ page }: { page: ArchivePageState }) {
  const { library, name, hasFilter } = page.search.searchedBy;
  if (hasFilter) return <EmptyArchive message={t("暂无符合筛选条件的档案\n请重置或变更筛选条件后查看")} />;
  if (name || library !== "1") return <EmptyArchive message={t("暂无数据")} />;
  return (
    <EmptyArchive message={t("暂无档案信息")} hint={t("请新增后查看")} button={t("新增")} onTap={() => page.add()} />
  );
});
