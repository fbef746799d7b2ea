import { useVirtualizer } from "@tanstack/react-virtual";
import { observer } from "mobx-react-lite";
import { useCallback, useEffect, useMemo, useRef, useState } from "react";
import { connection } from "#app/core/http/connection.ts";
import { t } from "#app/core/i18n/t.ts";
import type { PagedList } from "#app/core/PagedList.ts";
import { PullToRefresh } from "#app/widgets/PullToRefresh.tsx";
import { useNextPage } from "#app/widgets/pagedList/useNextPage.ts";
import { Spinner } from "#app/widgets/Spinner.tsx";
import type { ArchivePageState } from "../ArchivePageState.ts";
import type { ArchiveAzItem } from "../azItems.ts";
import styles from "./ArchiveListView.module.css";
import { ArchiveRow } from "./ArchiveRow.tsx";
import { archiveLines, letterAt, letterLines } from "./archiveLines.ts";
import { Heading } from "./Heading.tsx";
import { LetterIndex } from "./LetterIndex.tsx";
import { useVisibilityReports } from "./useVisibilityReports.ts";

interface ArchiveListViewProps {
  page: ArchivePageState;
  list: PagedList<ArchiveAzItem>;
  /** Told when something has gone out of sight above the list. */
  onScrolled: (isScrolled: boolean) => void;
}

/** How near the end of the list the next page is fetched: eight births. */
const NEAR = 576;
/** A list that moved less than this still looks as if it stood at its top. */
const UNMOVED = 8;

/** All births under their headings, however many there are. */
export const ArchiveListView = observer(function ArchiveListView({ page, list, onScrolled }: ArchiveListViewProps) {
  const scroller = useRef<HTMLDivElement>(null);
  const { items, hasMore } = list;
  const lines = useMemo(() => archiveLines(items), [items]);
  const letters = useMemo(() => letterLines(lines), [lines]);
  const [letter, setLetter] = useState("");
  const virtualizer = useVirtualizer({
    count: lines.length,
    getScrollElement: () => scroller.current,
    estimateSize: (index) => lines[index]?.height ?? 0,
    getItemKey: useCallback((index: number) => lines[index]?.key ?? index, [lines]),
    overscan: 6,
  });

  const slide = useCallback((share: number) => {
    const frame = scroller.current?.parentElement;
    frame?.style.setProperty("--slid", String(share));
    frame?.toggleAttribute("data-slid", share > 0);
  }, []);
  // Another question begins at the top; the same one keeps its place.
  const { answered } = page.search;
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => {
    scroller.current?.scrollTo({ top: 0 });
  }, [answered]);
  const follow = useCallback(() => {
    const top = scroller.current?.scrollTop ?? 0;
    onScrolled(top > UNMOVED);
    setLetter(letterAt(lines, top));
  }, [lines, onScrolled]);
  // Other births may stand at the top now, although nobody has scrolled.
  useEffect(follow, [follow]);
  useEffect(() => connection.onReturn(() => void page.search.refresh()), [page]);
  useVisibilityReports(scroller);

  const scroll = () => {
    follow();
    if (page.openRow) page.setOpenRow(undefined);
  };

  return (
    <PullToRefresh scroller={scroller} onRefresh={() => page.search.refresh()}>
      <div ref={scroller} className={styles.list} onScroll={scroll}>
        <div className={styles.lines} style={{ height: virtualizer.getTotalSize() }}>
          {virtualizer.getVirtualItems().map(({ key, index, start, size }) => {
            const line = lines[index];
            return (
              line && (
                <div key={key} className={styles.line} style={{ height: size, transform: `translateY(${start}px)` }}>
                  {line.item ? (
                    <ArchiveRow page={page} item={line.item} line={line} onSlide={slide} />
                  ) : (
                    <Heading tag={line.tag} />
                  )}
                </div>
              )
            );
          })}
        </div>
        {hasMore && <End list={list} />}
      </div>
      {!hasMore && (
        <LetterIndex
          letters={[...letters.keys()]}
          current={letter}
          onChoose={(chosen) => scroller.current?.scrollTo({ top: letters.get(chosen)?.start ?? 0 })}
        />
      )}
    </PullToRefresh>
  );
});

const End = observer(function End({ list }: { list: PagedList<ArchiveAzItem> }) {
  const end = useNextPage(list, NEAR);
  return (
    <div ref={end} className={styles.end}>
      {list.hasFailed ? (
        <button type="button" data-key="retry" onClick={() => list.loadNext()}>
          {t("重新加载")}
        </button>
      ) : (
        <Spinner size={24} />
      )}
    </div>
  );
});
