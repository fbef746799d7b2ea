import { autorun } from "mobx";
import { t } from "#app/core/i18n/t.ts";
import type { Page } from "#app/core/router/Page.ts";
import { AppDialog } from "../dialogs/AppDialog.tsx";

/** Whether somebody goes without what was written. */
export const confirmLoss = async () =>
  (await AppDialog.show(t("温馨提示"), t("所写内容尚未保存，离开后会丢失。"), t("离开"))) === true;

/** For forms that are saved by a button: whoever leaves the page with changes in one is asked first. */
export const askBeforeLeaving = (page: Page, hasChanges: () => boolean) =>
  autorun(() => {
    page.mayLeave = hasChanges() ? confirmLoss : undefined;
  });
