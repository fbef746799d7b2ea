import { observer } from "mobx-react-lite";
import { FailedReload } from "#app/charts/detail/FailedReload.tsx";
import { t } from "#app/core/i18n/t.ts";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { showHouse, showShensha } from "../explain/showExplanations.ts";
import { hasFlowStars } from "../wheel/ShownWheel.ts";
import type { Tapped } from "../wheel/tapOn.ts";
import { Wheel } from "../wheel/Wheel.tsx";
import { WheelInWords } from "../wheel/WheelInWords.tsx";
import type { ZhengyuTabState } from "../ZhengyuTabState.ts";
import { BirthCard } from "./BirthCard.tsx";
import { LaterCard } from "./LaterCard.tsx";
import { WheelBar } from "./WheelBar.tsx";
import { WordTabs } from "./WordTabs.tsx";
import styles from "./ZhengyuPage.module.css";
import { ZhengyuSkeleton } from "./ZhengyuSkeleton.tsx";

/** The sky of a birth on a wheel, and the same in words. */
export const ZhengyuPage = observer(function ZhengyuPage({ tab }: { tab: ZhengyuTabState }) {
  const { shownWheel: shown, problem } = tab;
  const load = () => void tab.load("record");
  if (problem) return <RetryWidget message={t(problem)} onRetry={load} />;
  if (!shown) return <ZhengyuSkeleton />;
  const tap = (tapped: Tapped | undefined) => {
    const { chart, flow, settings } = shown;
    if (!tapped || "star" in tapped) tab.selected = tapped;
    else if ("shensha" in tapped) void showShensha(tapped.shensha);
    else if (settings.xianshi.十二宫解读)
      void showHouse(chart, (hasFlowStars(shown) ? flow : chart).stars, tapped.house);
  };
  return (
    <div className={styles.room}>
      <div className={styles.page}>
        <div className={styles.sky}>
          <div className={styles.wheel}>
            <Wheel tab={tab} shown={shown} onTap={tap} />
            <WheelInWords shown={shown} onTap={tap} />
          </div>
          <WheelBar tab={tab} shown={shown} />
        </div>
        <div className={styles.cards}>
          {tab.hasFailed && <FailedReload onRetry={load} />}
          <BirthCard tab={tab} shown={shown} />
          {tab.showsFlow && <LaterCard tab={tab} />}
          <WordTabs tab={tab} />
        </div>
      </div>
    </div>
  );
});
