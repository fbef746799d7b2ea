import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { t } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { CustomSwitch } from "#app/widgets/choices/CustomSwitch.tsx";
import { chooseSetting } from "#app/widgets/settings/chooseSetting.ts";
import { InPicture } from "#app/widgets/Tappable.tsx";
import type { SwitchKey } from "#contract/settings/SettingConfig.ts";
import styles from "./SampleSwitch.module.css";

interface SampleSwitchProps {
  label: string;
  /** Rows that every chart has cannot be switched. */
  setting?: SwitchKey | undefined;
  /** What it shows in the chart. Whoever cannot see it has the label. */
  children: ReactNode;
}

/** Switches a row of a chart, and shows what that row looks like. */
export const SampleSwitch = observer(function SampleSwitch({ label, setting, children }: SampleSwitchProps) {
  return (
    <div className={styles.row}>
      <b className={styles.label}>{t(label)}</b>
      <div className={styles.sample} data-sample={setting ?? label} aria-hidden inert>
        <InPicture value={true}>{children}</InPicture>
      </div>
      <span className={styles.switch}>
        {setting && (
          <CustomSwitch
            value={locator.get(SettingController).config[setting] === 1}
            label={t(label)}
            onChanged={(isOn) => chooseSetting(setting, isOn ? 1 : 0)}
          />
        )}
      </span>
    </div>
  );
});
