/*
 * Shows one stored composite under two tabs, what the charts say and the owner's notes. The outer
 * component chooses between the retry view and the content, and the content shows grey shapes
 * until the state has its data. The chosen tab lives in the state, which also remembers it in the
 * page's address.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { PillTabs } from "#app/widgets/choices/PillTabs.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import { useAfterPaint } from "#app/widgets/useAfterPaint.ts";
import { Comparisons } from "./Comparisons.tsx";
import styles from "./CompositePage.module.css";
import { CompositePageState } from "./CompositePageState.ts";
import { CompositePeople } from "./CompositePeople.tsx";
import { ElementRadar } from "./ElementRadar.tsx";
import { HepanNotesTab } from "./HepanNotesTab.tsx";

/** What the charts of several people say to a question, and what their owner makes of it. */
export const CompositePage = observer(function CompositePage({ id }: { id: string }) {
  // Making the state already sends its requests, so load is called from here for a retry only.
  const state = usePageState((page) => new CompositePageState(page, id));
  return (
    <PageScaffold title={t("八字合盘")} cardDecoration={{ background: "var(--pageBg)" }} avoidKeyboard>
      {state.hasFailed ? <RetryWidget onRetry={state.load} /> : <Content state={state} />}
    </PageScaffold>
  );
});

const Content = observer(function CompositeContent({ state }: { state: CompositePageState }) {
  // Read here and not in CompositePage, so a change of tab redraws the content without the
  // scaffold around it.
  const { composite, notes, tab } = state;
  // They begin at the lower edge of a phone, and are most of the page.
  const compared = useAfterPaint(composite);
  // The state sets composite first and notes after it, so one can be there without the other.
  if (!composite || !notes) return <Placeholder />;
  return (
    <div className={styles.page}>
      <CompositePeople composite={composite} />
      <section className={styles.content}>
        <PillTabs
          titles={[t("合盘信息"), t("合盘笔记")]}
          index={tab}
          onChanged={(index) => state.selectTab(index)}
          isEqual
        />
        {tab === 0 ? (
          <>
            <ElementRadar people={composite.archiveList} />
            {compared && <Comparisons composite={compared} />}
            <p className={styles.remark}>{t("以上仅供传统文化研究参考。")}</p>
          </>
        ) : (
          <HepanNotesTab state={state} notes={notes} />
        )}
      </section>
    </div>
  );
});

/**
 * Uses the page's own classes, so the real content takes the same places. The radius of 104 is
 * half of 208 and gives a circle where the radar will stand.
 */
const Placeholder = () => (
  <div className={styles.page}>
    <SkeletonLoader width={80} height={24} borderRadius={4} />
    <div className={styles.twoCards}>
      <SkeletonLoader height={136} borderRadius={12} />
      <SkeletonLoader height={136} borderRadius={12} />
    </div>
    <section className={styles.content}>
      <SkeletonLoader height={36} borderRadius={18} />
      <SkeletonLoader width={208} height={208} borderRadius={104} margin="16px auto" />
      <SkeletonLoader height={320} borderRadius={8} />
    </section>
  </div>
);
