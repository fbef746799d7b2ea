import { makeAutoObservable } from "mobx";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { ensureMember } from "#app/core/settings/ensureMember.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { Once } from "#app/core/tasks/Once.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { askBeforeLeaving } from "#app/widgets/drafts/askBeforeLeaving.ts";
import { ArchiveParams } from "#contract/archive.ts";
import { EXPIRED, GONE } from "#contract/HttpResult.ts";
import { TimeChoices } from "#contract/settings/timeChoices.ts";
import { ArchiveFormController } from "./ArchiveFormController.ts";
import { saveArchive } from "./saveArchive.ts";

/** A page with the form of a birth: a new one, or a stored one with its new content. */
export class BirthPageState {
  readonly form = new ArchiveFormController();
  /** A stored birth that cannot be read is not written either. */
  state: "loading" | "ready" | "failed" = "loading";
  private stored = ArchiveParams.blank;
  private readonly saving = new Once();
  private readonly cancels: Cancel[];

  constructor(
    private readonly page: Page,
    /** Empty for a new birth. */
    private readonly id: string,
    /** What the page closes with once the record with this id is saved. */
    private readonly resultOf: (id: string) => unknown = (id) => id,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    this.cancels = [
      this.form.follow(() => this.choices),
      askBeforeLeaving(page, () => this.form.changesOf(this.begun) !== undefined),
    ];
    if (id) void this.load();
    else this.begin();
  }

  load = async () => {
    this.state = "loading";
    const { code, msg, data } = await InfoApi.getArchiveById(this.id);
    if (code === GONE) this.page.missing = msg;
    if (!data) {
      this.state = "failed";
      return;
    }
    const { id, yinli, yangli, hourUnknown, ...record } = data;
    this.stored = record;
    this.form.setData(record);
    if (this.page.isOpen) this.begin();
  };

  save = () => {
    if (!this.form.params.birthTime) return SnackbarUtil.showInfo(t("请选择出生时间"));
    return this.saving.run(async () => {
      if (!(await ensureMember())) return;
      // The form has taken over what somebody who has logged in only now is used to.
      const { key, timeChoices, params } = this.form;
      const { success, code, msg, data } = await saveArchive(params, timeChoices, this.id ? { id: this.id } : { key });
      if (success) this.page.close(this.resultOf(data));
      else if (code !== EXPIRED) SnackbarUtil.showError(msg || t("保存失败"));
    });
  };

  dispose() {
    for (const cancel of this.cancels) cancel();
  }

  /** A new birth begins with the member's own choices, a stored one keeps those that are its own. */
  private get choices() {
    const { config } = locator.get(SettingController);
    const { zhenTaiYangShi, ...others } = TimeChoices.of(config);
    return this.id ? others : { ...others, zhenTaiYangShi, summerTime: config.summerTime };
  }

  private get begun() {
    return { ...this.stored, ...this.choices };
  }

  private begin() {
    this.cancels.push(this.form.keep(`birth ${this.id || "new"}`, () => this.begun).forget);
    this.state = "ready";
  }
}
