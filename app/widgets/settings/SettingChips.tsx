import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { type SettingName, settingAt } from "#contract/settings/SettingName.ts";
import { Chips } from "../choices/Chips.tsx";
import { chooseSetting } from "./chooseSetting.ts";
import { SettingField } from "./SettingField.tsx";
import type { SettingOptions } from "./SettingRadio.tsx";

interface SettingChipsProps<Name extends SettingName> {
  setting: Name;
  options: SettingOptions<Name>;
  label?: string | undefined;
  columns: number;
}

/** Chooses one of more or longer values than a row holds. */
export const SettingChips = observer(function SettingChips<Name extends SettingName>({
  setting,
  options,
  label,
  columns,
}: SettingChipsProps<Name>) {
  const chosen = settingAt(locator.get(SettingController).config, setting);
  const choose = (name: string) => {
    const [value] = options.find((option) => option[1] === name) ?? [];
    if (value !== undefined) void chooseSetting(setting, value);
  };
  return (
    <SettingField label={label}>
      <Chips
        look="tile"
        options={options.map(([, name]) => name)}
        value={options.find(([value]) => value === chosen)?.[1]}
        onSelect={choose}
        columns={columns}
      />
    </SettingField>
  );
}) as <Name extends SettingName>(props: SettingChipsProps<Name>) => ReactNode;
