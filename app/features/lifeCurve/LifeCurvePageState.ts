import { makeAutoObservable } from "mobx";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { Latest } from "#app/core/tasks/Latest.ts";
import { Once } from "#app/core/tasks/Once.ts";
import { platform } from "#app/platform/platform.ts";
import { GONE, type HttpResult } from "#contract/HttpResult.ts";
import type { KxianData } from "#contract/lifeCurve.ts";
import { LifeCurveApi } from "./LifeCurveApi.ts";

/** So long people see how a curve is made, though the server needs only milliseconds. */
export const MAKING = 2000;

/** The curve of one record, or what leads to it. */
export class LifeCurvePageState {
  view: "loading" | "intro" | "making" | "ready" | "failed" = "loading";
  /** Whose page it is, with the curve once that is made. Id and person change together. */
  shown: { readonly archiveId: string; readonly person: KxianData } | undefined;
  /** The curve in sight is that of somebody else than was chosen last. */
  isSwitching = false;
  private repeat = () => {};
  private readonly choosing = new Once();
  private readonly latest = new Latest();

  constructor(
    private readonly page: Page,
    archiveId: string,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    if (archiveId) void this.open(archiveId);
    else this.choose();
  }

  /** Somebody else; whoever has chosen nobody yet leaves the page with the list. */
  readonly choose = () =>
    void this.choosing.run(async () => {
      const archiveId = this.shown?.archiveId ?? "";
      const parameters = { compositeStorage: "lifeKline", archiveId };
      const chosen = await locator.get(Navigator).push<string>("/archive/select", { parameters });
      if (chosen && chosen !== archiveId) void this.open(chosen);
      else if (!this.shown) this.page.close();
    });

  readonly make = () => {
    if (this.shown) void this.makeFor(this.shown.archiveId);
  };

  readonly retry = () => this.repeat();

  dispose() {
    this.latest.drop();
  }

  private get hasCurve(): boolean {
    return Boolean(this.shown?.person.socreList.length);
  }

  private async open(archiveId: string) {
    this.repeat = () => void this.open(archiveId);
    this.isSwitching = this.hasCurve;
    if (!this.hasCurve) this.view = "loading";
    // Asked together, so that the introduction is there after one answer.
    const asked = Promise.all([LifeCurveApi.hasKline(archiveId), LifeCurveApi.person(archiveId)]);
    const [made, person] = (await this.latest.of(asked)) ?? [];
    if (!made || !person) return;
    if (!made.success) return this.fail(made);
    if (made.data) {
      const curve = await this.latest.of(LifeCurveApi.kxian(archiveId));
      if (curve) this.show(archiveId, curve);
    }
    // Whoever has seen a curve needs no introduction to the next one.
    else if (this.hasCurve) await this.makeFor(archiveId);
    else this.show(archiveId, person);
  }

  private async makeFor(archiveId: string) {
    this.repeat = () => void this.makeFor(archiveId);
    this.view = "making";
    const seen = platform.reducedMotion ? undefined : platform.clock.wait(MAKING);
    const asked = LifeCurveApi.kxian(archiveId).then(async (answer) => {
      if (answer.success) await seen;
      return answer;
    });
    const answer = await this.latest.of(asked);
    if (answer) this.show(archiveId, answer);
  }

  private show(archiveId: string, answer: HttpResult<KxianData>) {
    if (!answer.success) return this.fail(answer);
    this.shown = { archiveId, person: answer.data };
    this.isSwitching = false;
    this.view = this.hasCurve ? "ready" : "intro";
    this.page.countsAs = this.hasCurve ? "人生K线页" : "人生K线引导页";
    this.page.remember({ archiveId });
  }

  /** A curve that is there stays. */
  private fail({ code, msg }: HttpResult) {
    this.isSwitching = false;
    if (this.hasCurve) {
      this.view = "ready";
      SnackbarUtil.showError(msg || t("加载失败"));
    } else if (code === GONE) this.page.missing = msg;
    else this.view = "failed";
  }
}
