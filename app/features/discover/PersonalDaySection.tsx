/*
 * Picks one view for the page's state, and the order of the checks is the rule: login first, then
 * a failure, then figures on hand, then a missing record, and the spinner for what is left.
 */
import { observer } from "mobx-react-lite";
import { AppController } from "#app/core/AppController.ts";
import { locator } from "#app/core/locator.ts";
import { LoginInvitation, NoRecord } from "#app/features/energy/index.ts";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { Spinner } from "#app/widgets/Spinner.tsx";
import type { DiscoverPageState } from "./DiscoverPageState.ts";
import { DiscoverTodayYouSection } from "./DiscoverTodayYouSection.tsx";
import styles from "./PersonalDaySection.module.css";

/** What the chosen day means for a birth, or what is missing for that. */
export const PersonalDaySection = observer(function PersonalDaySection({ page }: { page: DiscoverPageState }) {
  const { shown, state, isCurrent } = page;
  if (!page.hasLogin) return <LoginInvitation />;
  // A failure counts only when the figures on hand are not the chosen day's, so current ones stay
  // in sight instead of giving way to the retry.
  if (state === "failed" && !isCurrent)
    return (
      <div className={styles.card}>
        <RetryWidget onRetry={page.load} />
      </div>
    );
  if (shown) return <DiscoverTodayYouSection overview={shown.overview} isCurrent={isCurrent} onTap={page.openEnergy} />;
  if (state === "nobody") return <NoRecord onAdd={() => locator.get(AppController).switchMainTab()} />;
  return (
    <div className={styles.card}>
      <Spinner />
    </div>
  );
});
