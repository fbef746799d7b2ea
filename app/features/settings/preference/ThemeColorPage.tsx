import { AppController } from "#app/core/AppController.ts";
import { text } from "#app/core/i18n/t.ts";
import { locator } from "#app/core/locator.ts";
import { AppColorTheme } from "#app/core/theme/AppColorTheme.ts";
import { ChoicePage } from "#app/widgets/choices/ChoicePage.tsx";
import styles from "./ThemeColorPage.module.css";
import { themeColors } from "./themeColors.ts";

const offered = [1, 2, 3, 5];

/** The colours of the whole app. */
export function ThemeColorPage() {
  const app = locator.get(AppController);
  return (
    <ChoicePage
      title={text("主题设置")}
      choices={offered.map((value) => ({
        value,
        label: themeColors.get(value) ?? "",
        sign: <span className={styles.swatch} style={{ background: AppColorTheme.previewColor(value) }} />,
      }))}
      chosen={() => app.colorThemeType}
      onChoose={async (type) => {
        await app.setColorThemeType(type);
        return true;
      }}
    />
  );
}
