import { observer } from "mobx-react-lite";
import type { InputHTMLAttributes, ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { caretToEnd } from "./caretToEnd.ts";
import { DialogButtons } from "./DialogButtons.tsx";
import styles from "./FormDialog.module.css";

interface FormDialogProps {
  title: string;
  confirmText: string;
  onConfirm: () => void;
  children: ReactNode;
}

/** A dialog with something to fill in or to confirm; the keyboard's own key confirms too. */
export const FormDialog = observer(function FormDialog({ title, confirmText, onConfirm, children }: FormDialogProps) {
  const page = usePage();
  return (
    <form
      className={styles.dialog}
      noValidate
      onSubmit={(event) => {
        event.preventDefault();
        onConfirm();
      }}
    >
      <h2 className={styles.title}>{title}</h2>
      {children}
      <DialogButtons>
        <button type="button" data-key="cancel" onClick={() => page.close()}>
          {t("取消")}
        </button>
        <button type="submit" data-key="confirm">
          {confirmText}
        </button>
      </DialogButtons>
    </form>
  );
});

/** The one field that the dialog was opened for. */
export const FormDialogInput = ({ label, ...input }: { label: string } & InputHTMLAttributes<HTMLInputElement>) => (
  <label className={styles.row}>
    <span className={styles.label}>{label}</span>
    {/* biome-ignore lint/a11y/noAutofocus: who opened the dialog wants to type */}
    <input className={styles.input} enterKeyHint="done" autoComplete="off" autoFocus onFocus={caretToEnd} {...input} />
  </label>
);
