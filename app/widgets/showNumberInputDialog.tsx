import { type FormEvent, useState } from "react";
import { t } from "#app/core/i18n/t.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { usePage } from "#app/core/usePage.ts";
import { showCenteredDialog } from "./showCenteredDialog.tsx";
import styles from "./showNumberInputDialog.module.css";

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

function NumberInputDialog({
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
    if (!allowNegative) setText(typed.replace(/\D/g, ""));
    else if (/^-?\d*$/.test(typed)) setText(typed);
  };
  const submit = (event: FormEvent) => {
    event.preventDefault();
    const value = /^-?\d+$/.test(text) ? Number(text) : Number.NaN;
    if (Number.isSafeInteger(value) && validator(value)) page.close(value);
    else SnackbarUtil.showInfo(errorText);
  };

  return (
    <form className={styles.dialog} onSubmit={submit} noValidate>
      <h2 className={styles.title}>{title}</h2>
      <label className={styles.row}>
        <span className={styles.label}>{label}</span>
        <input
          className={styles.input}
          value={text}
          onChange={(event) => type(event.target.value)}
          placeholder={hint}
          // The number keyboard of some phones has no minus sign.
          inputMode={allowNegative ? "text" : "numeric"}
          enterKeyHint="done"
          autoComplete="off"
          // biome-ignore lint/a11y/noAutofocus: the dialog was opened to type this number
          autoFocus
        />
      </label>
      <div className={styles.buttons}>
        <button type="button" data-key="cancel" onClick={() => page.close()}>
          {t("取消")}
        </button>
        <button type="submit" data-key="confirm">
          {confirmText}
        </button>
      </div>
    </form>
  );
}
