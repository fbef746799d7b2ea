import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { useBackHandler, usePageState } from "#app/core/router/usePage.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { RetryWidget } from "#app/widgets/RetryWidget.tsx";
import { SkeletonLoader } from "#app/widgets/skeleton/SkeletonLoader.tsx";
import type { ReportCatalogModel } from "#contract/reports.ts";
import styles from "./WebFrame.module.css";
import { WebFrameState } from "./WebFrameState.ts";

interface WebFrameProps {
  address: string;
  title: string;
  /** What is known of the page where it is a report. */
  report?: ReportCatalogModel | undefined;
  /** Told when the report turns to another record. */
  onSwitch?: (archiveId: string) => void;
}

/** A page of the app's own web site. Its scripts run, but shut out from the app's storage and session. */
export const WebFrame = observer(function WebFrame({ address, title, report, onSwitch }: WebFrameProps) {
  const web = usePageState((page) => new WebFrameState(page, address, report, onSwitch));
  useBackHandler(web.goBack);
  const share = { rightIcon: "share" as const, rightText: t("分享"), onRightTap: web.share };
  return (
    <PageScaffold title={t(title)} onBack={web.goBack} {...(web.report?.shareEnabled && share)}>
      <div className={styles.place} data-report={report !== undefined && web.state !== "failed"}>
        {web.state === "failed" && <RetryWidget onRetry={web.load} />}
        {(web.state === "loading" || web.state === "opening") && !report && <WebSkeleton />}
        {(web.state === "opening" || web.state === "ready") && (
          <iframe
            ref={(frame) => {
              web.frame = frame?.contentWindow ?? null;
            }}
            src={web.source}
            title={t(title)}
            sandbox="allow-scripts"
            onLoad={web.show}
          />
        )}
      </div>
    </PageScaffold>
  );
});

const WebSkeleton = () => (
  <div className={styles.skeleton}>
    <SkeletonLoader width={200} height={24} borderRadius={4} />
    {["a", "b", "c", "d", "e", "f"].map((line) => (
      <SkeletonLoader key={line} height={16} borderRadius={4} />
    ))}
  </div>
);
