import { t, text } from "#app/core/i18n/t.ts";
import { AppDialog } from "#app/widgets/dialogs/AppDialog.tsx";

export const FOR_SOLAR_TIME = text(
  "为确保排盘精准，我们需要获取您的位置，以自动换算“真太阳时”，位置信息仅用于时间计算。",
);

/** Says why the app wants to know the position, before the device asks for it. */
export const explainLocation = (reason: string) =>
  AppDialog.show(t("获取地理位置权限说明"), t(reason), t("我知道了"), { showCancel: false });
