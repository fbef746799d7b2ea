import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { FailedReload } from "../detail/FailedReload.tsx";
import type { LoadedChart } from "../detail/LoadedChart.ts";
import type { ShownRecord } from "../detail/ShownRecord.ts";
import styles from "./ChartPage.module.css";
import { BaseInfoHeader, type Person } from "./header/BaseInfoHeader.tsx";

interface ChartTab {
  readonly record: ShownRecord;
  readonly loaded: LoadedChart<Person>;
  load(): unknown;
}

interface ChartPageProps {
  tab: ChartTab;
  skeleton: ReactNode;
  /** What changes the chart, in its header. */
  tools?: ReactNode;
  /** They stay at the top while the rest scrolls. */
  pillars?: ReactNode;
  /** The page opens with the pillars at its top, its header above them out of sight. */
  startsAtPillars?: boolean;
  children: ReactNode;
}

/** The room between header and pillars. */
const GAP = 8;
/** How far the page scrolls until the pillars stand at its top: with a long name the header has more lines. */
const abovePillars = ({ firstElementChild: header }: Element) => (header?.clientHeight ?? 0) + GAP;
const toPillars = (page: Element | null) => page?.scrollTo(0, abovePillars(page));

/**
 * The pillars stay at the top while they take half of the screen at most, as nearly all do on a usual phone. What comes
 * into sight by the keyboard must not lie behind them then, nor move when they grow.
 */
function keepClear(pillars: HTMLElement | null) {
  const page = pillars?.parentElement;
  if (!page) return;
  const observer = new ResizeObserver(() => {
    const isTall = pillars.offsetHeight > innerHeight / 2;
    pillars.dataset.tall = String(isTall);
    page.style.scrollPaddingTop = isTall ? "" : `${pillars.offsetHeight}px`;
  });
  observer.observe(pillars);
  observer.observe(page);
  return () => observer.disconnect();
}

/** A chart of the four pillars, or what stands in its place until it has loaded. */
export const ChartPage = observer(function ChartPage(props: ChartPageProps) {
  const { tab, skeleton, tools, pillars, startsAtPillars = false, children } = props;
  const [isPinned, setPinned] = useState(false);
  const { record, loaded } = tab;
  const { chart, hoursToCome } = loaded;
  if (!chart) return loaded.hasLoaded ? <RetryWidget onRetry={() => tab.load()} /> : skeleton;
  return (
    <div
      ref={startsAtPillars ? toPillars : undefined}
      className={styles.page}
      aria-busy={hoursToCome !== 0}
      onScroll={(event) => setPinned(event.currentTarget.scrollTop > abovePillars(event.currentTarget))}
    >
      <BaseInfoHeader record={record} person={chart} hoursToCome={hoursToCome}>
        {tools}
      </BaseInfoHeader>
      {(pillars || loaded.hasFailed) && (
        <div ref={keepClear} className={styles.pillars} data-pinned={isPinned}>
          {loaded.hasFailed && <FailedReload onRetry={() => tab.load()} />}
          {pillars}
        </div>
      )}
      {children}
    </div>
  );
});
