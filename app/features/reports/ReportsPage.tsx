import { makeAutoObservable } from "mobx";
import { observer } from "mobx-react-lite";
import { ReportApi } from "#app/core/api/ReportApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { usePageState } from "#app/core/router/usePage.ts";
import { AppImage } from "#app/widgets/AppImage.tsx";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { Loaded } from "#app/widgets/Loaded.tsx";
import { GONE } from "#contract/HttpResult.ts";
import type { ReportCatalogModel } from "#contract/reports.ts";
import styles from "./ReportsPage.module.css";

class ReportsPageState {
  state: "loading" | "failed" | "ready" = "loading";
  reports: readonly ReportCatalogModel[] = [];

  constructor(
    private readonly page: Page,
    private readonly archiveId: string,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    void this.load();
  }

  readonly load = async () => {
    this.state = "loading";
    const { code, msg, data } = await ReportApi.catalog(this.archiveId);
    if (code === GONE) this.page.missing = msg;
    this.state = data ? "ready" : "failed";
    if (data) this.reports = data;
  };

  open(report: ReportCatalogModel) {
    const parameters = { reportId: report.id, archiveId: this.archiveId };
    void locator.get(Navigator).push("/reports/view", { parameters, argument: report });
  }
}

/** The reports that there are, each a picture to tap. */
export const ReportsPage = observer(function ReportsPage({ archiveId }: { archiveId: string }) {
  const page = usePageState((open) => new ReportsPageState(open, archiveId));
  return (
    <PageScaffold title={t("专属报告")}>
      <Loaded state={page.state} onRetry={page.load}>
        {page.reports.length === 0 && <p className={styles.none}>{t("暂无报告")}</p>}
        <ul className={styles.reports}>
          {page.reports.map((report) => (
            <li key={report.id}>
              <button type="button" className={styles.report} onClick={() => page.open(report)}>
                <AppImage src={report.imageUrl} width="100%" height="100%" fit="cover" />
                <span>
                  <strong>{report.name}</strong>
                  {report.shareDescription}
                </span>
              </button>
            </li>
          ))}
        </ul>
      </Loaded>
    </PageScaffold>
  );
});
