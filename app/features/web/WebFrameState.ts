import { computed, makeAutoObservable } from "mobx";
import { AppController } from "#app/core/AppController.ts";
import { ReportApi } from "#app/core/api/ReportApi.ts";
import { connection } from "#app/core/http/connection.ts";
import { ownAddress } from "#app/core/http/ownAddress.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { Once } from "#app/core/tasks/Once.ts";
import { AppTheme } from "#app/core/theme/AppTheme.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { platform } from "#app/platform/platform.ts";
import { shareLink } from "#app/widgets/share/shareLink.ts";
import type { ReportCatalogModel } from "#contract/reports.ts";
import { parametersFor } from "./bridge/parametersFor.ts";
import { type BridgeMessage, readMessage } from "./bridge/readMessage.ts";

const NOT_FOUND = 404;
const BACK_LIMIT = 3000;

/** One web page in its frame, and what the two say to each other. */
export class WebFrameState {
  state: "loading" | "opening" | "ready" | "failed" = "loading";
  /** What is known of the page where it is a report. */
  report: ReportCatalogModel | undefined;
  frame: Window | null = null;
  private readonly isReport: boolean;
  /** Whether a script of the page listens. */
  private listens = false;
  /** Set while the page thinks about whether it may be left. */
  private asked: Cancel | undefined;
  private readonly sharing = new Once();
  private readonly navigator = locator.get(Navigator);

  constructor(
    private readonly page: Page,
    private address: string,
    report: ReportCatalogModel | undefined,
    private readonly onSwitch: ((archiveId: string) => void) | undefined,
  ) {
    this.report = report;
    this.isReport = report !== undefined;
    makeAutoObservable<this, "address">(this, { address: false, frame: false, source: computed }, { deep: false });
    window.addEventListener("message", this.hear);
    void this.load();
  }

  /** Where the frame begins. A page that has turned to another record itself is not loaded again for that. */
  get source(): string | undefined {
    const own = ownAddress(this.address);
    // The app does not run within itself.
    if (!own || new URL(own).pathname === "/") return undefined;
    const source = new URL(own);
    source.searchParams.set("script", locator.get(AppController).language === 2 ? "hant" : "hans");
    if (this.isReport) source.searchParams.set("embed", "app");
    else source.searchParams.set("mode", AppTheme.isDarkMode ? "dark" : "light");
    return source.href;
  }

  load = async () => {
    this.state = "loading";
    const status = this.source ? await statusOf(this.source) : NOT_FOUND;
    if (status === NOT_FOUND) this.page.missing = this.isReport ? t("档案不存在或已删除") : "";
    this.state = status === 200 ? "opening" : "failed";
  };

  /** The frame has its page. */
  show = () => {
    this.state = "ready";
  };

  /** Whoever goes back leaves a report at once; other pages are asked, as long as they answer. */
  goBack = () => {
    if (this.isReport || !this.listens) return this.leave();
    if (this.asked) return;
    this.asked = platform.clock.after(BACK_LIMIT, this.leave);
    this.tell({ type: "back" });
  };

  share = () =>
    this.sharing.run(async () => {
      if (!this.report?.shareEnabled) return;
      const { h5Url, shareTitle, shareDescription, shareIconUrl, shareNote } = this.report;
      const page = { link: h5Url, title: shareTitle, description: shareDescription, picture: shareIconUrl };
      await shareLink({ ...page, note: shareNote });
    });

  dispose() {
    window.removeEventListener("message", this.hear);
    this.stay();
  }

  private leave = () => {
    this.stay();
    if (this.page.isOpen) void this.page.leave();
  };

  private stay() {
    this.asked?.();
    this.asked = undefined;
  }

  /** Its origin is nobody's, so nothing but the frame itself can be named as the one who hears. */
  private tell(message: object) {
    this.frame?.postMessage(message, "*");
  }

  private readonly hear = ({ source, data }: MessageEvent) => {
    const message = source && source === this.frame ? readMessage(data) : undefined;
    // A second tap comes when something is open above already. Whoever waits for an answer gets one all the same.
    const opens = message && ["navigateTo", "openInApp", "uni"].includes(message.action);
    const waits = message && "callbackId" in message && message.callbackId;
    if (message && (!opens || waits || this.navigator.top === this.page)) void this.answer(message);
  };

  private answer(message: BridgeMessage): unknown {
    switch (message.action) {
      case "ready":
        return this.greet();
      case "goBack":
        return this.leave();
      case "cancelBack":
        return this.stay();
      case "navigateTo":
        return this.open(message);
      case "openInApp":
        return this.openLink(message);
      case "shareReport":
        return this.share();
      case "uni":
        return message.data.type === "switchArchive" && this.switchArchive();
    }
  }

  private greet() {
    this.listens = true;
    const { id: reportId, shareEnabled } = this.report ?? {};
    if (this.report) this.tell({ type: "report", info: { reportId, platform: "android", shareEnabled } });
  }

  private async open({ route, params, callbackId }: Extract<BridgeMessage, { action: "navigateTo" }>) {
    const parameters = parametersFor(route, params, this.report?.archiveId ?? "");
    const id = callbackId && { callbackId };
    const answer = (success: boolean, value: unknown, result: object) => {
      if (callbackId) this.tell({ type: "settle", callbackId, success, value });
      this.tell({ type: "navigated", result: { success, route, ...result, ...id } });
    };
    if (!parameters) {
      const error = route ? t("不能打开此页面") : t("路由参数不能为空");
      return answer(false, error, { error });
    }
    const result = (await this.navigator.push(route, { parameters })) ?? null;
    answer(true, result, { result: result === null ? null : String(result) });
  }

  /** A page of ours opens above this one, any other leaves the app. */
  private openLink({ url, title }: { url: string; title: string }) {
    const own = ownAddress(url);
    if (own) return this.navigator.push("/h5", { parameters: { title, url: own } });
    return url.startsWith("https://") && platform.links.open(url);
  }

  /** Another person's report in the place of this one. The page learns the word that opens it, and no id. */
  private async switchArchive() {
    if (!this.report) return;
    const { id, archiveId } = this.report;
    const parameters = { compositeStorage: "annualReport", archiveId };
    const chosen = await this.navigator.push<string>("/archive/select", { parameters });
    if (!chosen || chosen === archiveId) return;
    const { data, msg } = await ReportApi.catalog(chosen);
    const report = data?.find((each) => each.id === id);
    if (!this.page.isOpen) return;
    if (!report?.h5Url) return SnackbarUtil.showError(msg || t("加载失败"));
    this.report = report;
    this.address = report.h5Url;
    this.onSwitch?.(chosen);
    this.tell({ type: "archive", archiveId: new URL(report.h5Url).searchParams.get("archiveId") });
  }
}

/** A frame does not tell when its page cannot be had, so somebody asks first. */
const statusOf = (address: string) =>
  fetch(address, { method: "HEAD" }).then(
    ({ status }) => status,
    () => void connection.look(),
  );
