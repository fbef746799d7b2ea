import { observer } from "mobx-react-lite";
import { AppController } from "#app/core/AppController.ts";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { detailEnterOptions } from "#app/records/detailEnterOptions.ts";
import { CodeRadio } from "#app/widgets/choices/CodeRadio.tsx";
import { KnownSettings } from "#app/widgets/settings/KnownSettings.tsx";
import { SettingChoice } from "#app/widgets/settings/SettingChoice.tsx";
import { SettingLink } from "#app/widgets/settings/SettingLink.tsx";
import { SettingRadio } from "#app/widgets/settings/SettingRadio.tsx";
import { SettingRow } from "#app/widgets/settings/SettingRow.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import styles from "./PreferenceSettings.module.css";
import { themeColors } from "./themeColors.ts";
import { themeModes } from "./themeModes.ts";

/** 偏好: where the app begins and how it looks. The looks belong to the device and work for everybody. */
export const PreferenceSettings = observer(function PreferenceSettings() {
  const app = locator.get(AppController);
  const open = (page: string) => () => locator.get(Navigator).push(page);
  return (
    <div className={styles.page}>
      <SettingsCard>
        <KnownSettings>
          <SettingRadio
            setting="startPage"
            label={text("启动App进入")}
            options={[
              [1, text("排盘")],
              [2, text("档案")],
            ]}
            width={122}
          />
          <SettingChoice
            setting="detailEnter"
            label={text("排盘进入")}
            options={detailEnterOptions}
            route="/DetailEnterPage"
          />
        </KnownSettings>
        <SettingRow label={text("简体/繁体模式")}>
          <CodeRadio
            label={t("简体/繁体模式")}
            value={app.language}
            options={[
              [1, text("简体")],
              [2, text("繁体")],
            ]}
            width={122}
            onChanged={(language) => app.setAppLanguage(language)}
          />
        </SettingRow>
        <SettingLink label={text("浅色/深色模式")} value={themeModes[app.themeMode]} onTap={open("/ThemeModePage")} />
        <SettingLink
          label={text("主题")}
          value={themeColors.get(app.colorThemeType) ?? text("火")}
          onTap={open("/ThemeColorPage")}
        />
      </SettingsCard>
    </div>
  );
});
