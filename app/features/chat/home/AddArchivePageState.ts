import { makeAutoObservable } from "mobx";
import { InfoApi } from "#app/core/api/InfoApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { Once } from "#app/core/tasks/Once.ts";
import type { Cancel } from "#app/platform/clock.ts";
import { ArchiveFormController } from "#app/records/form/ArchiveFormController.ts";
import { displayTimeOf } from "#app/records/form/displayTimeOf.ts";
import { saveArchive } from "#app/records/form/saveArchive.ts";
import { askBeforeLeaving } from "#app/widgets/drafts/askBeforeLeaving.ts";
import { ArchiveParams } from "#contract/archive.ts";
import { EXPIRED, GONE } from "#contract/HttpResult.ts";
import { TimeChoices } from "#contract/settings/timeChoices.ts";

/** The birth that a talk is to be about. The page closes with the id of its record. */
export class AddArchivePageState {
  readonly form = new ArchiveFormController("archive_form");
  readonly dispose: Cancel = () => {};
  /** A stored birth that cannot be read is not written either. */
  state: "loading" | "ready" | "failed" = "ready";
  private begun: ArchiveParams & TimeChoices;
  private readonly saving = new Once();

  constructor(
    private readonly page: Page,
    private readonly archiveId: string,
  ) {
    makeAutoObservable<this, "page">(this, { page: false }, { deep: false });
    const { config } = locator.get(SettingController);
    const choices = { ...TimeChoices.of(config), summerTime: config.summerTime };
    this.form.updateField(choices);
    this.begun = { ...ArchiveParams.blank, ...choices };
    askBeforeLeaving(page, () => this.form.differsFrom(this.begun));
    if (archiveId) void this.load();
    else this.dispose = this.form.keepWhileOpen();
  }

  readonly load = async () => {
    this.state = "loading";
    const { code, msg, data } = await InfoApi.getArchiveById(this.archiveId);
    if (code === GONE) this.page.missing = msg;
    if (data) {
      const { id, yinli, yangli, hourUnknown, ...record } = data;
      this.begun = { ...this.begun, ...record };
      this.form.setData(record, displayTimeOf(record));
    }
    this.state = data ? "ready" : "failed";
  };

  readonly save = (record: ArchiveParams) => {
    if (!record.birthTime) return SnackbarUtil.showInfo(t("请选择出生时间"));
    return this.saving.run(async () => {
      const which = this.archiveId ? { id: this.archiveId } : { key: this.form.key };
      const { success, code, msg, data } = await saveArchive(record, this.form.timeChoices, which);
      if (success) this.page.close(data);
      else if (code !== EXPIRED) SnackbarUtil.showError(msg || t("保存档案失败"));
    });
  };
}
