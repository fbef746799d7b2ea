import { observer } from "mobx-react-lite";
import { text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { Chips } from "#app/widgets/choices/Chips.tsx";
import { CodeRadio } from "#app/widgets/choices/CodeRadio.tsx";
import { SettingField } from "#app/widgets/settings/SettingField.tsx";
import { systems } from "../systems.ts";

export const distances = [
  [0, text("赤道星距")],
  [1, text("黄道星距")],
] as const;

/** 郑案恒星 is counted on the ecliptic alone. */
const [, , , [ON_ECLIPTIC, nameOnEcliptic]] = systems;
const EQUATOR = 0;

const change = (changes: Partial<SettingController["config"]["pz"]>) => {
  const settings = locator.get(SettingController);
  return settings.updateField({ pz: { ...settings.config.pz, ...changes } });
};

/** What a system cannot be counted by, takes the chart back to the first one. */
export const StarDistances = observer(function StarDistances() {
  const { hc, pz } = locator.get(SettingController).config.pz;
  const isLost = (distance: 0 | 1) => distance === EQUATOR && pz === ON_ECLIPTIC;
  return (
    <SettingField>
      <CodeRadio
        value={hc}
        options={distances}
        onChanged={(distance) => change({ hc: distance, ...(isLost(distance) && { pz: systems[0][0] }) })}
      />
    </SettingField>
  );
});

export const ChartSystems = observer(function ChartSystems() {
  const { hc, pz } = locator.get(SettingController).config.pz;
  const choose = (name: string) => {
    const [system] = systems.find((each) => each[1] === name) ?? systems[0];
    void change({ pz: system });
  };
  return (
    <SettingField>
      <Chips
        look="tile"
        options={systems.map(([, name]) => name)}
        value={systems.find(([system]) => system === pz)?.[1]}
        disabled={hc === EQUATOR ? [nameOnEcliptic] : []}
        onSelect={choose}
        columns={3}
      />
    </SettingField>
  );
});
