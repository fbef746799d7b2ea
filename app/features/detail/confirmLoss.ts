import { t } from "#app/core/i18n/t.ts";
import { AppDialog } from "#app/widgets/dialogs/AppDialog.tsx";

/** Whether the user gives up a changed birth time for another record. */
export const confirmLoss = async () =>
  (await AppDialog.show(t("温馨提示"), t("切换档案会放弃未保存的修改，是否继续？"), t("确定"))) === true;
