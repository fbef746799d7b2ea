import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { usePage, usePageState } from "#app/core/router/usePage.ts";
import { SnackbarUtil } from "#app/core/SnackbarUtil.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { Once } from "#app/core/tasks/Once.ts";
import { SheetFrame } from "#app/widgets/dialogs/SheetFrame.tsx";
import type { SettingChanges } from "#contract/settings/SettingConfig.ts";
import styles from "./ExpertSheet.module.css";

interface ExpertSheetProps {
  title: string;
  warning: string;
  /** What to save, or what is wrong with it. */
  check: () => SettingChanges | Problem;
  onRestore: () => void;
  children: ReactNode;
}

/** Why something cannot be saved, and how gravely that is told. */
export interface Problem {
  message: string;
  type: "info" | "error";
}

const isProblem = (checked: SettingChanges | Problem): checked is Problem => "message" in checked;

/** A sheet that changes what all analyses rest on. It closes when the server has kept the change. */
export const ExpertSheet = observer(function ExpertSheet(props: ExpertSheetProps) {
  const { title, warning, check, onRestore, children } = props;
  const page = usePage();
  const saving = usePageState(() => new Once());
  const save = () =>
    saving.run(async () => {
      const checked = check();
      if (isProblem(checked)) SnackbarUtil.show(checked.message, checked.type);
      else if (await locator.get(SettingController).updateField(checked, { immediateSave: true })) page.close();
    });
  return (
    <SheetFrame title={title} onConfirm={save}>
      <div className={styles.content}>
        <p className={styles.warning}>{warning}</p>
        {children}
        <button type="button" className={styles.restore} data-key="restore" onClick={onRestore}>
          {t("恢复选项至默认")}
        </button>
      </div>
    </SheetFrame>
  );
});
