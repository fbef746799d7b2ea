import { observer } from "mobx-react-lite";
import { useState } from "react";
import { ConfigService } from "#app/core/ConfigService.ts";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { usePage } from "#app/core/router/usePage.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { Once } from "#app/core/tasks/Once.ts";
import { DialogButtons } from "#app/widgets/dialogs/DialogButtons.tsx";
import { showCenteredDialog } from "#app/widgets/dialogs/showCenteredDialog.tsx";
import type { SettingConfig } from "#contract/settings/SettingConfig.ts";
import styles from "./askForDefaults.module.css";
import { QijuFields } from "./QijuFields.tsx";
import { qijuOptions } from "./qijuOptions.ts";

type Defaults = Pick<SettingConfig, "qijuType" | "qimenPaipanMethod">;

const asking = new Once();

/** Whoever sees a Qimen chart for the first time says how charts are to be raised. Comes again until it is answered. */
export const askForDefaults = () =>
  asking.run(async () => {
    if (await ConfigService.isQimenDefaultConfigConfigured()) return;
    const settings = locator.get(SettingController);
    const chosen = await showCenteredDialog<Defaults>(<DefaultsDialog {...settings.config} />, {
      barrierDismissible: false,
    });
    if (chosen && (await settings.updateField(chosen, { immediateSave: true })))
      await ConfigService.setQimenDefaultConfigConfigured();
  });

const DefaultsDialog = observer(function DefaultsDialog(initial: Defaults) {
  const page = usePage();
  const [choice, setChoice] = useState({ qijuType: initial.qijuType, paipanMethod: initial.qimenPaipanMethod });
  return (
    <div className={styles.dialog}>
      <header>
        <h2>{t("温馨提示")}</h2>
        <p>{t("设置默认起局方式和排盘方式")}</p>
        <small>{t("设置后可在奇门设置中修改")}</small>
      </header>
      <div className={styles.choices}>
        <QijuFields
          options={qijuOptions}
          choice={choice}
          onChanged={(changes) => setChoice({ ...choice, ...changes })}
        />
      </div>
      <DialogButtons>
        <button
          type="button"
          data-key="confirm"
          onClick={() => page.close({ qijuType: choice.qijuType, qimenPaipanMethod: choice.paipanMethod })}
        >
          {t("确定")}
        </button>
      </DialogButtons>
    </div>
  );
});
