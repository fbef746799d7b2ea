import { ReviewApi } from "#app/core/api/ReviewApi.ts";
import { Once } from "#app/core/tasks/Once.ts";
import { platform } from "#app/platform/platform.ts";
import { integer, text } from "#contract/tolerant.ts";
import { z } from "#contract/zod.ts";

/** What the phone's store says of its dialog. What it does not say is left out. */
const Outcome = z.object({
  showStatus: integer.optional().catch(undefined),
  notShowReasonCode: text.transform((code) => code || undefined),
  notShowReason: text.transform((reason) => reason || undefined),
  ratingScore: integer.optional().catch(undefined),
});

/** The stores that can ask within the app, by the brands that have them. Honor's phones also call themselves Huawei. */
const vendors = [
  { brands: /honor|荣耀/, vendor: undefined },
  { brands: /huawei|华为/, vendor: "huawei" },
  { brands: /oppo|oneplus|realme/, vendor: "oppo" },
];

/** Asks the user to review the app in the phone's store: once a run at most, and only when the server allows it. */
export class Review {
  private readonly once = new Once();
  private wasRequested = false;

  async tryShowReviewPopup(scene: string) {
    if (!this.wasRequested) await this.once.run(() => this.request(scene));
  }

  private async request(scene: string) {
    try {
      const { success, data } = await ReviewApi.canPopup();
      if (!success || data !== true) return;
      this.wasRequested = true;
      const device = await platform.device.info();
      const brand = (device.deviceBrand ?? "").toLowerCase();
      const vendor = vendors.find(({ brands }) => brands.test(brand))?.vendor;
      if (!vendor) return platform.log(`AppReviewService: 当前品牌暂未接入应用内评价能力: ${brand}`);
      const outcome = Outcome.parse(await askStore(vendor));
      await ReviewApi.recordPopup({ appVersion: platform.device.version, scene, ...device, ...outcome });
    } catch (error) {
      platform.log(`AppReviewService: 评价弹窗流程失败: ${error}`);
    }
  }
}

export const AppReviewService = new Review();

/** A store that fails has shown nothing, and may say why. */
async function askStore(vendor: string): Promise<object> {
  try {
    return Object(await platform.nativeHost.invoke("com.brelt.quon/app_review", "requestVendorReview", { vendor }));
  } catch (error) {
    const { code = `${vendor}_review_error`, message = String(error) } = Object(error);
    return { showStatus: 0, notShowReasonCode: code, notShowReason: message };
  }
}
