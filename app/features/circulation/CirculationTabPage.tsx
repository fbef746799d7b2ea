/*
 * Draws the flow that CirculationTabPageState holds: two switches, the relations of the stems, the
 * pillars, and the relations of the branches. Before there is a flow the page is either a skeleton
 * or a retry. Once there is one, a failed reload leaves it standing and puts FailedReload above
 * it. The switches take their values from the state and report back through tab.change, which
 * alters those values only after the server has accepted them.
 */
import { observer } from "mobx-react-lite";
import { FailedReload } from "#app/charts/detail/FailedReload.tsx";
import { t } from "#app/core/i18n/t.ts";
import { CustomSwitch } from "#app/widgets/choices/CustomSwitch.tsx";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { CirculationSkeleton } from "./CirculationSkeleton.tsx";
import styles from "./CirculationTabPage.module.css";
import type { CirculationTabPageState } from "./CirculationTabPageState.ts";
import { FlowPillars } from "./FlowPillars.tsx";
import { FlowRows } from "./FlowRows.tsx";

/** 流通: how the elements flow between the pillars of a birth, and on demand those of a year and its luck. */
export const CirculationTabPage = observer(function CirculationTabPage({ tab }: { tab: CirculationTabPageState }) {
  const { loaded, flow, switches } = tab;
  // hasLoaded is also true after a load that failed, so the retry appears when a load has ended
  // with nothing to show, and the skeleton before that.
  if (!flow || !switches)
    return loaded.hasLoaded ? <RetryWidget onRetry={() => tab.load("record")} /> : <CirculationSkeleton />;
  // The server counts in 1 and 0. Turning 四柱流通 off passes { sizhuLiutong: 0 }, and change adds the
  // other setting before it sends both.
  const toggle = (key: "sizhuLiutong" | "dayunLiunian") => (isOn: boolean) => tab.change({ [key]: isOn ? 1 : 0 });
  const luckLabel = `${t(tab.luckName)}/${t("流年")}`;
  return (
    <div className={styles.page} aria-busy={loaded.hoursToCome !== 0}>
      <div className={styles.switches}>
        <b>{luckLabel}</b>
        <CustomSwitch
          width={44}
          label={luckLabel}
          value={switches.dayunLiunian === 1}
          onChanged={toggle("dayunLiunian")}
        />
        <b>{t("四柱流通")}</b>
        <CustomSwitch width={44} label={t("四柱流通")} value={tab.hasArrows} onChanged={toggle("sizhuLiutong")} />
      </div>
      {loaded.hasFailed && <FailedReload onRetry={() => tab.load("record")} />}
      <div className={styles.relations}>
        <FlowRows tab={tab} flow={flow} of="stems" />
      </div>
      <FlowPillars tab={tab} flow={flow} />
      <div className={styles.relations}>
        <FlowRows tab={tab} flow={flow} of="branches" />
      </div>
    </div>
  );
});
