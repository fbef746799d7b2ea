import { autorun, when } from "mobx";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { AppDialog } from "../dialogs/AppDialog.tsx";

/** Whether somebody leaves a page without what was written there. Once that is saved after all, nobody is asked any more. */
export async function confirmLoss(page: Page, isSaved = () => false): Promise<boolean> {
  const navigator = locator.get(Navigator);
  const answer = AppDialog.show(t("温馨提示"), t("所写内容尚未保存，离开后会丢失。"), t("离开"));
  const question = navigator.top;
  const stop = when(
    () => isSaved() || !navigator.stack.includes(page),
    () => question?.close(true),
  );
  const isConfirmed = (await answer) === true;
  stop();
  return isConfirmed;
}

/** For forms that are saved by a button: whoever leaves the page with changes in one is asked first. */
export const askBeforeLeaving = (page: Page, hasChanges: () => boolean) =>
  autorun(() => {
    page.mayLeave = hasChanges() ? () => confirmLoss(page) : undefined;
  });
