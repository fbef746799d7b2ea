import { observer } from "mobx-react-lite";
import { locator } from "#app/core/locator.ts";
import { SettingController } from "#app/core/settings/SettingController.ts";
import { ChoicePage } from "#app/widgets/choices/ChoicePage.tsx";
import type { SettingChanges } from "#contract/settings/SettingConfig.ts";
import { anganMethods, type QimenAnganSettingType } from "./anganMethods.ts";

/** Chooses how the hidden stems of one kind of plate are found. */
export const QimenAnganMethodPage = observer(function QimenAnganMethodPage({ type }: { type: string }) {
  const kind = Object.hasOwn(anganMethods, type) ? (type as QimenAnganSettingType) : "zhuanpan";
  const { setting, title, methods } = anganMethods[kind];
  const settings = locator.get(SettingController);
  return (
    <ChoicePage<number>
      title={title}
      choices={methods.map((label, place) => ({ value: place + 1, label }))}
      chosen={() => settings.config[setting]}
      onChoose={(method) => settings.updateField({ [setting]: method } as SettingChanges, { immediateSave: true })}
    />
  );
});
