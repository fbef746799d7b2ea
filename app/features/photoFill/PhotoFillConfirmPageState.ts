import { makeAutoObservable } from "mobx";
import { IndexApi } from "#app/core/api/IndexApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { Once } from "#app/core/tasks/Once.ts";
import { chooseGroup } from "#app/records/form/formChoices.ts";
import { saveArchive } from "#app/records/form/saveArchive.ts";
import { ArchiveParams } from "#contract/archive.ts";
import type { ArchiveImportVo } from "#contract/archiveImport.ts";
import { EXPIRED } from "#contract/HttpResult.ts";
import { TimeChoices } from "#contract/settings/timeChoices.ts";
import { FoundBirth } from "./FoundBirth.ts";

/** The births of a picture, before they are kept. */
export class PhotoFillConfirmPageState {
  readonly births: readonly FoundBirth[];
  /** Where in the list somebody lacks a time, from a tap on the button that saves on. */
  lacking: { readonly place: number } | undefined;
  private readonly saving = new Once();

  constructor(
    private readonly page: Page,
    found: readonly ArchiveImportVo[],
    /** What could not be read. */
    readonly note = "",
  ) {
    const { birthAddress, countryCode, provCode, cityCode, areaCode } = ArchiveParams.blank;
    const unknown = { birthAddress, countryCode, provCode, cityCode, areaCode };
    // In a list nobody can choose a place.
    this.births = found.map(
      (birth) => new FoundBirth(found.length > 1 && !birth.birthAddress ? { ...birth, ...unknown } : birth),
    );
    makeAutoObservable(this, {}, { deep: false });
  }

  /** The only one, which is shown as a form. */
  get single(): FoundBirth | undefined {
    return this.births.length === 1 ? this.births[0] : undefined;
  }

  get isSaving(): boolean {
    return this.saving.isBusy;
  }

  /** All of them share one group. */
  get tagName(): string {
    return this.births[0]?.form.params.tagName ?? "";
  }

  chooseGroup = async () => {
    const [first, ...others] = this.births.map(({ form }) => form);
    if (!first) return;
    await chooseGroup(first, { forbidSelf: others.length > 0 });
    for (const form of others) form.setTag(first.params.tagId, first.params.tagName);
  };

  save = () =>
    this.saving.run(async () => {
      const place = this.births.findIndex(({ lacksTime }) => lacksTime);
      if (place >= 0) return this.pointTo(place);
      const { success, code, msg } = await this.send();
      if (!this.page.isOpen || code === EXPIRED) return;
      if (!success) return SnackbarUtil.showError(msg || t("保存失败"));
      const count = this.births.length;
      // A word of the server, as whose mark went to this birth, tells it too, and must not be covered.
      if (!msg) SnackbarUtil.showSuccess(count === 1 ? t("保存成功") : t("保存成功@count个", { count }));
      locator.get(Navigator).popUntil(({ name }) => name === "/photo-fill" || name?.split("?")[0] === "/");
    });

  private pointTo(place: number) {
    this.lacking = { place };
    const name = this.births[place]?.form.params.name || t("未命名");
    SnackbarUtil.showInfo(this.single ? t("请选择出生时间") : t("@name：请选择出生时间", { name }));
  }

  /** A single one goes the way of every birth that is entered; several leave the settings alone. */
  private send() {
    const { zhenTaiYangShi, ...others } = TimeChoices.of(locator.get(SettingController).config);
    const forms = this.births.map(({ form }) => form);
    for (const form of forms) form.updateField({ name: form.params.name.trim(), zhenTaiYangShi });
    const only = this.single?.form;
    if (only) return saveArchive(only.params, others, { key: only.key });
    return IndexApi.archiveBatchSave(forms.map(({ params, key }) => ({ ...ArchiveParams.toJson(params), key })));
  }
}
