import { t } from "#app/core/i18n/t.ts";
import { AppDialog } from "#app/widgets/dialogs/AppDialog.tsx";

/** Says why the app wants to know the position, before the device asks for it. */
export const explainLocation = () =>
  AppDialog.show(
    t("获取地理位置权限说明"),
    t("为确保排盘精准，我们需要获取您的位置，以自动换算“真太阳时”，位置信息仅用于时间计算。"),
    t("我知道了"),
    { showCancel: false },
  );
