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

/** Who opens the page to go on with the birth itself, and not only to know that it was saved. */
const WANT_ID = ["hePan", "multiPan", "discover"];

/** A new birth, or a stored one with its new content. */
export class EditArchivePageState {
  readonly form = new ArchiveFormController("archive_form");
  /** A stored birth that cannot be read is not written either. */
  state: "loading" | "ready" | "failed" = "ready";
  private stored = ArchiveParams.blank;
  private readonly saving = new Once();
  private readonly cancels: Cancel[];

  constructor(
    private readonly page: Page,
    private readonly id: string,
    private readonly source: string,
  ) {
    makeAutoObservable(this, {}, { deep: false });
    this.cancels = [
      this.form.follow(() => this.choices),
      askBeforeLeaving(page, () => this.form.differsFrom({ ...this.stored, ...this.choices })),
    ];
    if (id) void this.load();
    else this.cancels.push(this.form.keepWhileOpen());
  }

  /** A new birth begins with the member's own choices, a stored one keeps those that are its own. */
  private get choices() {
    const { config } = locator.get(SettingController);
    const { zhenTaiYangShi, ...others } = TimeChoices.of(config);
    return this.id ? others : { ...others, zhenTaiYangShi, summerTime: config.summerTime };
  }

  load = async () => {
    this.state = "loading";
    const { code, msg, data } = await InfoApi.getArchiveById(this.id);
    if (code === GONE) this.page.missing = msg;
    if (data) {
      const { id, yinli, yangli, hourUnknown, ...record } = data;
      this.stored = record;
      this.form.setData(record, displayTimeOf(record));
    }
    this.state = data ? "ready" : "failed";
  };

  save(record: ArchiveParams) {
    if (!record.birthTime) return SnackbarUtil.showInfo(t("请选择出生时间"));
    return this.saving.run(async () => {
      const which = this.id ? { id: this.id } : { key: this.form.key };
      const { success, code, msg, data } = await saveArchive(record, this.form.timeChoices, which);
      if (success) this.page.close(WANT_ID.includes(this.source) ? data : true);
      else if (code !== EXPIRED) SnackbarUtil.showError(msg || t("保存失败"));
    });
  }

  dispose() {
    for (const cancel of this.cancels) cancel();
  }
}
