import { observer } from "mobx-react-lite";
import { type ReactNode, useEffect } from "react";
import type { Question } from "#app/core/tasks/Answers.ts";
import type { Inquiry, Told } from "#app/core/tasks/Inquiry.ts";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import styles from "./InquiryView.module.css";

interface InquiryViewProps<Answer, Asked extends Question<Answer>> {
  inquiry: Inquiry<Answer, Asked>;
  children: (told: readonly Told<Asked, Answer>[]) => ReactNode;
}

/** What the server told. As soon as something else is in sight it fades, and makes room if the new texts are late. */
export const InquiryView = observer(function InquiryView<Answer, Asked extends Question<Answer>>({
  inquiry,
  children,
}: InquiryViewProps<Answer, Asked>) {
  useEffect(() => inquiry.follow(), [inquiry]);
  const { told, hasFailed, isLoading, isOverdue } = inquiry;
  if (hasFailed) return <RetryWidget onRetry={inquiry.load} />;
  return (
    <div className={styles.view} aria-busy={isLoading}>
      {/* The old texts hold the place of the new ones, so that the page does not jump. */}
      <div className={styles.texts} data-overdue={isOverdue}>
        {told && children(told)}
      </div>
      {isOverdue && (
        <div className={styles.texts}>
          <SkeletonCard />
          <SkeletonCard />
        </div>
      )}
    </div>
  );
});

const SkeletonCard = () => (
  <div className={styles.card}>
    <div className={styles.header}>
      <SkeletonLoader width="58%" height={24} borderRadius={4} />
      <SkeletonLoader width={40} height={16} borderRadius={8} margin="0 0 0 4px" />
      <SkeletonLoader width={40} height={16} borderRadius={8} />
    </div>
    <SkeletonLoader height={18} borderRadius={4} />
    <SkeletonLoader height={18} borderRadius={4} />
    <SkeletonLoader width="72%" height={18} borderRadius={4} />
  </div>
);
