import { ReviewApi } from "#app/core/api/ReviewApi.ts";
import { platform } from "#app/platform/platform.ts";

let asked = false;

/** Asks the user to review the app in its store: once a run at most, and only when the server allows it. */
export const AppReviewService = {
  async tryShowReviewPopup(source: string) {
    if (asked) return;
    asked = true;
    try {
      const { success, data } = await ReviewApi.canPopup();
      if (!success || data !== true) return;
      const shown = await platform.nativeHost.invoke("com.brelt.quon/app_review", "requestReview");
      if (shown === true) await ReviewApi.recordPopup({ source });
    } catch (error) {
      platform.log(`❌ 评价弹窗失败: ${error}`);
    }
  },
};
