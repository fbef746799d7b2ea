import { AppController } from "#app/core/AppController.ts";
import { text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { ChoicePage } from "#app/widgets/choices/ChoicePage.tsx";
import { themeModes } from "./themeModes.ts";

const modes = ["light", "dark", "system"] as const;

/** Light, dark, or as the device has it. */
export function ThemeModePage() {
  const app = locator.get(AppController);
  return (
    <ChoicePage
      title={text("浅色/深色模式")}
      choices={modes.map((value) => ({ value, label: themeModes[value] }))}
      chosen={() => app.themeMode}
      onChoose={async (mode) => {
        await app.setThemeMode(mode);
        return true;
      }}
    />
  );
}
