import { IndexApi } from "#app/core/api/IndexApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { platform } from "#app/platform/platform.ts";
import { EXPIRED } from "#contract/HttpResult.ts";
import { compressForRecognize } from "./compressForRecognize.ts";

/** A picture on its way to the births that it shows. Whoever leaves the page hears nothing more of it. */
export class PhotoFillScanPageState {
  readonly preview: string;

  constructor(
    private readonly page: Page,
    private readonly picture: Blob,
    private readonly compress = compressForRecognize,
  ) {
    this.preview = URL.createObjectURL(picture);
    void this.recognize();
  }

  dispose() {
    URL.revokeObjectURL(this.preview);
  }

  private async recognize() {
    try {
      const picture = await this.compress(this.picture);
      if (!picture) return this.failAndBack(t("无法读取此图片，请换一张"));
      const { success, code, msg, data: births } = await IndexApi.archiveImportRecognize(picture);
      if (!this.page.isOpen) return;
      // Who turned back from the login page knows why.
      if (code === EXPIRED) this.page.close();
      else if (!success) this.failAndBack(msg || t("识别失败，请重试"));
      else if (births.length === 0) this.failAndBack(t("未识别到档案信息，请重新拍照"));
      else void locator.get(Navigator).replace("/photo-fill/confirm", { argument: { found: births, note: msg } });
    } catch (error) {
      platform.log(`识别失败: ${error}`);
      this.failAndBack(t("识别失败，请重试"));
    }
  }

  private failAndBack(reason: string) {
    if (!this.page.isOpen) return;
    this.page.close();
    SnackbarUtil.showError(reason);
  }
}
