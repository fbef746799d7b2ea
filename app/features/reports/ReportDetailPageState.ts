import { makeAutoObservable } from "mobx";
import { ReportApi } from "#app/core/api/ReportApi.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { GONE } from "#contract/HttpResult.ts";
import type { ReportCatalogModel } from "#contract/reports.ts";

/** Finds the address of a report. Whoever is not logged in, or has no record yet, is asked for that first. */
export class ReportDetailPageState {
  state: "loading" | "failed" | "ready" = "loading";
  report: ReportCatalogModel | undefined;
  private readonly auth = locator.get(AuthController);
  private readonly navigator = locator.get(Navigator);

  constructor(
    private readonly page: Page,
    private readonly reportId: string,
    private archiveId: string,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    const known = page.argument as ReportCatalogModel | undefined;
    if (known?.h5Url && known.id === reportId) this.show(known);
    else void this.load();
  }

  readonly load = async () => {
    this.state = "loading";
    await this.auth.ensureSessionLoaded();
    if (!this.auth.hasLogin) await this.navigator.push("/login");
    if (!this.page.isOpen) return;
    if (!this.auth.hasLogin) return this.page.close();
    const { data, code, msg } = await ReportApi.catalog(this.archiveId);
    if (!this.page.isOpen) return;
    if (!data) {
      if (code === GONE) this.page.missing = msg;
      this.state = "failed";
      return;
    }
    const report = data.find(({ id }) => id === this.reportId);
    if (!report) this.page.missing = "";
    else if (report.h5Url) this.show(report);
    else await this.askForBirth();
  };

  /** A reload begins with the record that was last read of. */
  readonly remember = (archiveId: string) => this.page.remember({ archiveId });

  private show(report: ReportCatalogModel) {
    this.report = report;
    this.state = "ready";
  }

  private async askForBirth() {
    const archiveId = await this.navigator.push<string>("/ai/add-archive");
    if (!this.page.isOpen) return;
    if (!archiveId) return this.page.close();
    this.archiveId = archiveId;
    await this.load();
  }
}
