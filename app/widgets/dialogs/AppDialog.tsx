import { observer } from "mobx-react-lite";
import type { CSSProperties, ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { usePage } from "#app/core/router/usePage.ts";
import styles from "./AppDialog.module.css";
import { DialogButtons } from "./DialogButtons.tsx";
import { showCenteredDialog } from "./showCenteredDialog.tsx";

interface AppDialogOptions {
  cancelText?: string;
  showCancel?: boolean;
  cancelTextStyle?: CSSProperties;
  confirmTextStyle?: CSSProperties;
}

interface AppDialogProps extends AppDialogOptions {
  title: string;
  /** What stands below the title. */
  children?: ReactNode;
  confirmText: string;
  /** Run in place of closing the dialog. */
  onConfirm?: () => void;
  onCancel?: () => void;
}

const Dialog = observer(function AppDialog({
  title,
  children,
  confirmText,
  cancelText = t("取消"),
  showCancel = true,
  cancelTextStyle,
  confirmTextStyle,
  onConfirm,
  onCancel,
}: AppDialogProps) {
  const page = usePage();
  return (
    <div className={styles.dialog}>
      <h2 className={styles.title}>{title}</h2>
      {typeof children === "string" ? <p>{children}</p> : children}
      <DialogButtons>
        {showCancel && (
          <button
            type="button"
            data-key="cancel"
            style={cancelTextStyle}
            onClick={onCancel ?? (() => page.close(false))}
          >
            {cancelText}
          </button>
        )}
        <button
          type="button"
          data-key="confirm"
          style={confirmTextStyle}
          onClick={onConfirm ?? (() => page.close(true))}
        >
          {confirmText}
        </button>
      </DialogButtons>
    </div>
  );
});

/** The app's dialog for a yes or no. A page may also draw it over itself, with actions of its own. */
export const AppDialog = Object.assign(Dialog, {
  /** Asks; yields true when confirmed, false when cancelled and nothing when left in any other way. */
  show: (title: string, content: ReactNode, confirmText: string, options: AppDialogOptions = {}) =>
    showCenteredDialog<boolean>(
      <Dialog title={title} confirmText={confirmText} {...options}>
        {content}
      </Dialog>,
      { barrierDismissible: false },
    ),
});
