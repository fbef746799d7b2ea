import { observer } from "mobx-react-lite";
import { useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import type { Page } from "#app/core/router/Page.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { AuthController } from "#app/core/session/AuthController.ts";
import { FormDialog, FormDialogInput } from "./FormDialog.tsx";
import { showCenteredDialog } from "./showCenteredDialog.tsx";

interface NameInput {
  title: string;
  /** What kind of name it is. */
  label: string;
  name: string;
}

/**
 * Asks until `accept` says that the name is kept, or the member gives up; what was typed is not lost. Why a name is
 * refused, `accept` tells by itself.
 */
export async function askForName(page: Page, input: NameInput, accept: (typed: string) => Promise<boolean>) {
  const ask = (name: string) => showCenteredDialog<string>(<NameDialog {...input} name={name} />);
  let typed = await ask(input.name);
  while (typed !== undefined && !(await accept(typed)) && page.isOpen && locator.get(AuthController).hasLogin)
    typed = await ask(typed);
}

const NameDialog = observer(function NameDialog({ title, label, name }: NameInput) {
  const page = usePage();
  const [typed, setTyped] = useState(name);
  return (
    <FormDialog title={title} confirmText={t("保存")} onConfirm={() => page.close(typed)}>
      <FormDialogInput label={label} value={typed} onChange={(event) => setTyped(event.target.value)} />
    </FormDialog>
  );
});
