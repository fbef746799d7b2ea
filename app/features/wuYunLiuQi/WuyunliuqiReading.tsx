import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { t } from "#app/core/i18n/t.ts";
import type { Inquiry } from "#app/core/tasks/Inquiry.ts";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { Spinner } from "#app/widgets/Spinner.tsx";
import type { WuyunliuqiCopyModel, WuyunliuqiRelationCopyModel } from "#contract/wuYunLiuQi.ts";
import type { WuYunLiuQi } from "#engines/wuYunLiuQi/index.ts";
import styles from "./WuyunliuqiReading.module.css";
import { WuyunliuqiYearTitle } from "./WuyunliuqiYearTitle.tsx";

interface WuyunliuqiReadingProps {
  chart: WuYunLiuQi;
  reading: Inquiry<WuyunliuqiCopyModel>;
}

/** What the movements and qi of a moment mean. */
export const WuyunliuqiReading = observer(function WuyunliuqiReading({ chart, reading }: WuyunliuqiReadingProps) {
  useEffect(() => reading.follow(), [reading]);
  return (
    <div className={styles.reading}>
      <WuyunliuqiYearTitle text={`${chart.year}${t(chart.animal)}${t("年")}`} />
      <Texts reading={reading} />
    </div>
  );
});

/** What was read before fades, and keeps its room until the new texts are there, so that the page does not jump. */
const Texts = observer(function Texts({ reading }: Pick<WuyunliuqiReadingProps, "reading">) {
  const { told, isLoading, isOverdue, hasFailed, load } = reading;
  const copy = told?.[0]?.answer;
  const isOld = isOverdue || hasFailed;
  return (
    <div className={styles.body} aria-busy={isLoading}>
      {isOld && (
        <div className={styles.waiting}>{hasFailed ? <RetryWidget onRetry={load} /> : <Spinner size={32} />}</div>
      )}
      {copy && (
        <div className={styles.texts} data-old={isOld}>
          <Paragraphs text={copy.daYunText} />
          <Paragraphs text={copy.siTianText} />
          <Paragraphs text={copy.zaiQuanText} />
          <RelationText title={t("五运关系")} relation={copy.wuYun} />
          <RelationText title={t("六气关系")} relation={copy.liuQi} />
        </div>
      )}
    </div>
  );
});

const RelationText = ({ title, relation }: { title: string; relation: WuyunliuqiRelationCopyModel }) => (
  <>
    <hr />
    <header className={styles.heading}>
      <h4>{title}</h4>
      <strong>{[relation.relation, relation.term, relation.keyword].join("｜")}</strong>
    </header>
    <Paragraphs text={relation.text} />
  </>
);

/** A sentence of today, and below it the old book. */
const Paragraphs = ({ text }: { text: string }) => (
  <div className={styles.paragraphs}>
    {text.split("\n").map((line) => (
      <p key={line}>{line}</p>
    ))}
  </div>
);
