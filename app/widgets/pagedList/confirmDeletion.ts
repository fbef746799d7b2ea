import { t } from "#app/core/i18n/t.ts";
import { AppDialog } from "../dialogs/AppDialog.tsx";

/** Whether the user wants a record to be deleted. */
export const confirmDeletion = async () =>
  (await AppDialog.show(t("温馨提示"), t("确认删除此条的记录吗？"), t("删除"))) === true;
