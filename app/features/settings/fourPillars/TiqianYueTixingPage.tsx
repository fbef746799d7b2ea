import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { PageScaffold } from "#app/widgets/frame/PageScaffold.tsx";
import { SettingSwitch } from "#app/widgets/settings/SettingSwitch.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { SettingsSection } from "#app/widgets/settings/SettingsSection.tsx";

/** What the archive points out a month ahead. */
export const TiqianYueTixingPage = observer(function TiqianYueTixingPage() {
  return (
    <PageScaffold title={t("提前1月关注")}>
      <SettingsSection>
        <SettingsCard>
          <SettingSwitch setting="suiYunBingLinTip" label={text("岁运并临")} />
          <SettingSwitch setting="daYunBianHuaTip" label={text("大运变化")} />
        </SettingsCard>
      </SettingsSection>
    </PageScaffold>
  );
});
