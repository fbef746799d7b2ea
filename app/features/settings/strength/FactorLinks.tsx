import { observer } from "mobx-react-lite";
import { locator } from "#app/core/locator.ts";
import { Navigator } from "#app/core/router/Navigator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { SettingLink } from "#app/widgets/settings/SettingLink.tsx";
import { SettingsCard } from "#app/widgets/settings/SettingsCard.tsx";
import { FactorSheet } from "./FactorSheet.tsx";
import { describe, factors } from "./factors.ts";

/** 得令, 得地 and 得势, each with what counts for it. */
export const FactorLinks = observer(function FactorLinks() {
  const { config } = locator.get(SettingController);
  return (
    <SettingsCard>
      {factors.map((factor) => (
        <SettingLink
          key={factor.setting}
          label={factor.name}
          value={describe(factor, config)}
          onTap={() => locator.get(Navigator).show(<FactorSheet factor={factor} />, { kind: "sheet" })}
        />
      ))}
    </SettingsCard>
  );
});
