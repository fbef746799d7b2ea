import { CommonApi } from "#app/core/api/CommonApi.ts";
import { t } from "#app/core/i18n/t.ts";
import { GetuiPushService } from "#app/core/native/GetuiPushService.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { platform } from "#app/platform/platform.ts";
import { AppDialog } from "#app/widgets/dialogs/AppDialog.tsx";

const OFFERED = "notifications_offered";
/** So long after they were switched on the server should know how this device is reached. */
const PATIENCE = 10_000;

/** Asks whoever has just invited somebody, once, whether this device may tell when the form was filled in. */
export async function offerNotifications() {
  if ((await platform.push.permission()) !== "default" || (await platform.preferences.truth(OFFERED))) return;
  if (!(await CommonApi.pushKey()).data) return;
  await platform.preferences.setTruth(OFFERED, true);
  const agreed = await AppDialog.show(
    t("填好后通知您？"),
    t("有人填写邀请后，这台设备会显示通知，上面有对方的姓名。消息加密后经浏览器厂商的推送服务送达，该服务读不到内容。"),
    t("开启"),
    { cancelText: t("暂不") },
  );
  if (!agreed) return;
  // Browsers may refuse without a question: whoever wants to be told must not wait in vain.
  const isReached =
    (await platform.push.request()) &&
    (await Promise.race([GetuiPushService.uploadPhoneInfo(), platform.clock.wait(PATIENCE)]));
  if (!isReached) SnackbarUtil.showInfo(t("此设备暂时收不到通知，消息仍在“我的”里"));
}
