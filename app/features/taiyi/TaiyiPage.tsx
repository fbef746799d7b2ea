/*
 * Lays out the detail page of one record. A TaiyiPageState loads the record, and Cards shows a
 * retry, a skeleton or the three cards, depending on how far that has come. The cards share one
 * ShownMoment, so a step on the chart card also changes what the reading card asks for.
 */
import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { TaiyiChartCard } from "./TaiyiChartCard.tsx";
import styles from "./TaiyiPage.module.css";
import { TaiyiPageState } from "./TaiyiPageState.ts";
import { TaiyiReadingCard } from "./TaiyiReadingCard.tsx";
import { TaiyiSkeleton } from "./TaiyiSkeleton.tsx";
import { TaiyiTexts } from "./TaiyiTexts.tsx";

/** A stored moment: its chart, what there is to say of it, and what its owner writes. */
export const TaiyiPage = observer(function TaiyiPage({ recordId }: { recordId: string }) {
  const page = usePageState((open) => new TaiyiPageState(open, recordId));
  return (
    <PageScaffold title={t("太乙神数")} cardDecoration={{ background: "var(--pageBg)" }}>
      <div className={styles.cards}>
        <Cards page={page} />
      </div>
    </PageScaffold>
  );
});

const Cards = observer(function Cards({ page }: { page: TaiyiPageState }) {
  // The failure is looked at first, as there is no moment then either. A retry clears it at once,
  // so the skeleton stands there until the next answer.
  const { moment, failure } = page;
  if (failure !== undefined) return <RetryWidget message={t(failure)} onRetry={() => page.load()} />;
  if (!moment) return <TaiyiSkeleton />;
  return (
    <>
      <TaiyiChartCard moment={moment} />
      <TaiyiReadingCard moment={moment} />
      <TaiyiTexts moment={moment} />
    </>
  );
});
