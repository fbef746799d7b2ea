import { makeAutoObservable } from "mobx";
import { t } from "#app/core/i18n/t.ts";
import { outliveReload } from "#app/core/outliveReload.ts";
import type { Page } from "#app/core/router/Page.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { Once } from "#app/core/tasks/Once.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { ArchiveFormController } from "#app/records/form/ArchiveFormController.ts";
import { ArchiveParams } from "#contract/archive.ts";
import { GONE } from "#contract/HttpResult.ts";
import { InvitationApi } from "./InvitationApi.ts";

/** The birth that somebody fills in for the member who invited them. */
export class InvitationPageState {
  readonly form = new ArchiveFormController();
  state: "loading" | "failed" | "ready" = "loading";
  isSent = false;
  inviter = "";
  private readonly sending = new Once();
  private readonly cancels: readonly Cancel[];

  constructor(
    private readonly page: Page,
    private readonly word: string,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    const begun = { ...this.form.params, ...this.form.timeChoices };
    this.cancels = [
      this.form.keep(`invitation ${word}`, () => begun).stop,
      // Whoever found an empty form would fill it in again.
      outliveReload(
        `invitation ${word} sent`,
        () => this.isSent || undefined,
        (isSent) => {
          this.isSent = isSent;
        },
      ).stop,
    ];
    // Whoever has sent it is told so, also when the invitation has ended since.
    if (!this.isSent) void this.load();
  }

  load = async () => {
    this.state = "loading";
    const { code, msg, data } = await InvitationApi.inviter(this.word);
    this.inviter = data?.name ?? "";
    if (code === GONE) this.page.missing = msg;
    this.state = data ? "ready" : "failed";
  };

  dispose() {
    for (const cancel of this.cancels) cancel();
  }

  /** What was refused stays in the form. */
  send(record: ArchiveParams) {
    if (!record.birthTime) return SnackbarUtil.showInfo(t("请选择出生时间"));
    return this.sending.run(async () => {
      const birth = { ...ArchiveParams.toJson(record), key: this.form.key };
      const { success, msg } = await InvitationApi.fillIn(this.word, birth);
      if (!success) return SnackbarUtil.showError(msg || t("提交失败，请重试"));
      this.form.reset();
      this.isSent = true;
    });
  }

  /** One invitation is good for a family, while it lasts. */
  next = () => {
    this.isSent = false;
    void this.load();
  };
}
