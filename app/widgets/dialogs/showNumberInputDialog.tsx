import { observer } from "mobx-react-lite";
import { useState } from "react";
import { digitsIn } from "#app/core/digitsIn.ts";
import { t } from "#app/core/i18n/t.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { FormDialog, FormDialogInput } from "./FormDialog.tsx";
import { showCenteredDialog } from "./showCenteredDialog.tsx";

interface NumberInput {
  title: string;
  /** Stands left of the input. */
  label: string;
  hint: string;
  initialText?: string;
  /** Shown when the number does not read or is refused. */
  errorText: string;
  confirmText?: string;
  validator?: (value: number) => boolean;
  allowNegative?: boolean;
}

/** Asks for one whole number; yields nothing when it is closed without one. */
export const showNumberInputDialog = (input: NumberInput) =>
  showCenteredDialog<number>(<NumberInputDialog {...input} />);

const NumberInputDialog = observer(function NumberInputDialog({
  title,
  label,
  hint,
  initialText = "",
  errorText,
  confirmText = t("保存"),
  validator = () => true,
  allowNegative = false,
}: NumberInput) {
  const page = usePage();
  const [text, setText] = useState(initialText);

  const type = (typed: string) => {
    const minus = allowNegative && /^[-－]/.test(typed) ? "-" : "";
    setText(minus + digitsIn(typed));
  };
  const submit = () => {
    const value = /^-?\d+$/.test(text) ? Number(text) : Number.NaN;
    if (Number.isSafeInteger(value) && validator(value)) page.close(value);
    else SnackbarUtil.showInfo(errorText);
  };

  return (
    <FormDialog title={title} confirmText={confirmText} onConfirm={submit}>
      <FormDialogInput
        label={label}
        value={text}
        onChange={(event) => type(event.target.value)}
        placeholder={hint}
        // The number keyboard of some phones has no minus sign.
        inputMode={allowNegative ? "text" : "numeric"}
      />
    </FormDialog>
  );
});
