import { observer } from "mobx-react-lite";
import { t, text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { SettingLink } from "#app/widgets/settings/SettingLink.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { RangeConfigSheet } from "./RangeConfigSheet.tsx";
import { bands } from "./scoreBands.ts";

/** 帮扶分与强弱关系: which scores make a chart weak or strong. */
export const ScoreBands = observer(function ScoreBands() {
  const { config } = locator.get(SettingController);
  const edit = () => locator.get(Navigator).show(<RangeConfigSheet />, { kind: "sheet" });
  return (
    <SettingsCard title={text("帮扶分与强弱关系")}>
      {bands.map(({ setting, name }) => {
        const [start = 0, end = 0] = config[setting].split("-").map(Number);
        const range = start > end ? "—" : t("@start分 - @end分", { start, end });
        return <SettingLink key={setting} label={name} value={range} onTap={edit} />;
      })}
    </SettingsCard>
  );
});
