import { observer } from "mobx-react-lite";
import { t } from "#app/core/i18n/t.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { WebFrame } from "#app/features/web/index.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { Loaded } from "#app/widgets/Loaded.tsx";
import { ReportDetailPageState } from "./ReportDetailPageState.ts";

/** One report. */
export const ReportDetailPage = observer(function ReportDetailPage({
  reportId,
  archiveId,
}: {
  reportId: string;
  archiveId: string;
}) {
  const { state, report, load, remember } = usePageState(
    (page) => new ReportDetailPageState(page, reportId, archiveId),
  );
  if (report) return <WebFrame address={report.h5Url} title={report.name} report={report} onSwitch={remember} />;
  return (
    <PageScaffold title={t("专属报告")}>
      <Loaded state={state} onRetry={load}>
        {null}
      </Loaded>
    </PageScaffold>
  );
});
